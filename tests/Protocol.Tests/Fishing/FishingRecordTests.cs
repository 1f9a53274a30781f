/*
 * Checks the records of the fishing, mole and card games against a table of sizes and offsets.
 * Expected parses the table once, Records turns each entry into a test case, and the main test
 * fills the bytes of one field at a time and asks by reflection which field changed. The remaining
 * tests cover what such a table can't express: lists of variable length, counts that are limited
 * to their list, and values that are corrected while reading. Read creates a record from its bare
 * name and fills it from bytes without a packet header.
 */
using static Protocol.CMD_FishRedPacketServer;
using static Protocol.CMD_FishServer;

namespace Protocol.Tests.Fishing;

public class FishingRecordTests
{
    /// <summary>
    /// Records of the protocol with their size, and each field with its offset. Another test checks the field "-".
    /// A field with "*" is the number of used entries in a list, and is limited to its length. Lists of variable length are left out.
    /// </summary>
    private const string Layouts =
        """
        CMD_S_GameConfig 4291: exchange_ratio_userscore 0, min_bullet_multiple 4, max_bullet_multiple 8,
            def_bullet_multiple 12, bullet_number 16, bullet_multiple 20, bullet_avatar 128, def_canSize 236,
            cannon_Size 240, - 348, game_multiple 352, memberOrder 392, fish_multiple 432, fish_speed 1184, bPiranha 1560,
            bSmallPiranha 1561, dFishMaxMultiple 1562, fish_show 2314, nFreeAutoTime 2690, nGameType 2694, szTaunt 2698,
            i64MatchScore 3210, cbSceneIndex 3218, nChangeJade 3219, cbSmallGameType 3279, FlowerChange 3280, BoxInfos 3604,
            LuckGemstons 3700, DiceConfig 3853, nUserFlower 3933, wBoxAndKey 3953, cbGemston 3961, wDiceInfo 3966,
            cbCurrentCardType 3970, cbLuckyBagType 3971, szLuckBagTime 3972, cbPigWinnings 4036, cbPigType 4037,
            i64PigStock 4038, cbShell 4046, nRedPackageValue 4047, redPackConfig 4071
        tagFlowerChange 36: nUseCount 0, nFirstAward 20, nSecondType 24, nSecondMin 28, nSecondMax 32
        tagBoxInfo 24: wKeyCount 0, nMinGold 2, nMaxGold 6, nMinBoxScore 10, nMaxBoxScore 14, nProbabily 18, nMaxCount 22
        tagLuckGemston 17: cbTypeID 0, nMinGold 1, nMaxGold 5, nMinLuckScore 9, nMaxLuckScore 13
        tagDiceConfig 80: wGoodsID 0
        tagCannonFireValue 9: i64CannonData 0, wAddFire 8
        CMD_S_GameStatus 2696: _nGame_Version 0, _nFish_Score 4, lIngot 36, _nExchange_Fish_Score 68, _nRedPackageValue 100,
            fBoxValue 132, dAwardTicket 164, _lRedPackage 196, _nBulletIncrement 212, szUserIcon 216, nBaseInsureScore 2264,
            bUserLockProperty 2268, bViolentProperty 2272, bWanNengPao 2276, bSeaHappy 2280, bUsingTor 2284,
            bFrostProperty 2288, bScatterloa 2292, szNickName 2296, wMemberOrder 2552, dwUserID 2560, nLastBulletMul 2576,
            bBoxFish 2592, bYQSFish 2596, bRobot 2600, wVipCannonValue 2604, i64CannonValue 2612, i64WingValue 2644,
            i64CannonData 2676, i64WingData 2684, wIdleTime 2692
        CMD_S_UserEnterTable 631: wChairID 0, lFishScore 2, lIngot 10, dAwardTicket 18, lRedPackage 26, dwUserID 30,
            szNickName 34, szUserIcon 98, wMemberOrder 610, bRobot 612, wVipCannonValue 613, i64CannonValue 615,
            i64WingValue 623
        CMD_S_GameUserInfo 538: chairId 0, szUserIcon 4, nDefBulletMul 516, wVipCannonValue 520, i64CannonValue 522,
            i64WingValue 530
        CMD_S_UpdateFishRedpacketData 112: _nDwUserGoldNum 0, dwUserRedPackageValue 32, i64UserIgot 48, dAwardTicket 80
        CMD_S_UpdateFish3DRedpacketData 64: _nDwUserGoldNum 0, _nDwUserRedPackageValue 32, _nDwUserTorpedoBoxProgress 48
        CMD_S_EquipCannon 12: bEquip 0, cbEquipType 1, wChairID 2, i64EquipValue 4
        CMD_S_ReachEquipValid 13: wChairID 0, cbEquipType 2, i64EquipValue 3, wVipCannonValue 11
        CMD_S_GrowLevelUp 6: nLevel 0
        CMD_S_GunLvlResult 284: dwUserID 0, nResult 4, nGunLvl 8, nIngot 12, szDescribeString 20, nLvlUpAward 276,
            nGunMul 280
        CMD_S_UserGunInfo 52: nUserMaxBulletMul 0, nNextBulletMul 4, nNextPrice 20, nNextAward 36
        CMD_S_BaseEnsure 4: nBaseEnasure 0
        CMD_S_BaseEnsureReach 5: nBaseEnasure 0, getAll 4
        CMD_S_FishTrace 128: init_pos1 0, init_count1* 80, fish_kind 84, fish_id 88, trace_type 92, fishKindInfo 96,
            redFish 101, path_id_ 102, path_type_ 104, path_delay_ 108, path_offset_ 112, Fun_fish_Kind 120, nBaseMul 124
        CMD_S_FishBossComing 10: wBossLeaveTimes 0, nFishKind 2, nFishID 6
        CMD_S_FishBossLeave 6: wNextComingTimes 0, nLeaveFishID 2
        CMD_S_HitFishPengZhang 8: fish_id 0, fish_mulriple 4
        tagSmallPrianhaInfo 26: wChairID 0, nFishID 2, nFishKind 14
        CMD_S_PiranhaAttack 14: wChairID 0, nFishID 2, nIndexForPlayer 6, nHarmScore 10
        CMD_S_HitPiranhaBoss 14: wChairID 0, nFishID 2, lHitScore 6
        CMD_C_FishLeaveScene 4: nLeaveFishID 0
        CMD_S_UserFire 80: bullet_idArray 4, chair_id 32, angle 34, bullet_mulriple 38, game_mulriple 42, lock_fishid 46,
            android 50, laserValue 51, wBulletCount 55, wFireType 57, bViolent 58, bFireWanNeng 59, bWangNengEnd 60,
            mFortLevel 61, i64CashRedPacket 63, i64GunType 71, bScatterloa 79
        CMD_S_CatchFish 811: table_id 0, chair_id 2, fish_id 4, fish_kind 8, bullet_ion 12, fish_score 13,
            user_packscore 21, fBoxValue 29, nPropertyID 37, nPropertyCount 41, bHitLimit 45, fish_igot 46, cbRandPoint 54,
            bOnWanNengPao 58, nAwardCard 59, nLotteryIndex 63, nHappyIndex 75, nAwardScore 87, cbLotteryType 99,
            AwardFishScore 102, AwardFishCount 110, nGoodID 114, nDieFishID 118, i64BoxFish 166, i64UserFishScore 262,
            i64UserIngot 270, i64UserAwardTicket 278, lRedPackage 286, i64MatchScore 290, i64BossFishScore 298, nYQSMul 394,
            wFlowerIndex 586, wFlowerCount 588, wBoxType 590, wBoxCount 591, wKeyCount 593, cbLuckGemston 595,
            cbCurrentType 596, cbDice 597, i64AddGold 598, wAddMul 606, cbNutID 608, cbNutCount 609, cbSugerCount 610,
            i64PigScore 611, i64PigStock 619, i64LottryFish 627, SeaFishAward 691
        tagSeaFishAward 120: iAwardValue 0, dMulValue 64, iAwardIndex 112, iMulIndex 116
        CMD_S_CatchSweepFish 11: chair_id 0, fish_id 2, fish_kind 6, android 10
        CMD_S_CatchSweepFishResult 2464: table_id 0, chair_id 2, fish_id 4, fish_score 8, catch_fish_count* 16,
            catch_fish_id 20, bulletMul 1220, fish_kind 1224, catch_fish_score 1228, i64FishScore 2428, i64Ingot 2436,
            dAwardTicket 2444, lRedPackage 2452, i64MatchScore 2456
        CMD_S_UserFireTorpedo 44: chairId 0, nTorpedoGold 4, nPropertyID 12, nUseProCount 16, mFishID 20, nFishScore 24,
            nLastTorpedoScore 28, i64AwardScore 32, nAwardFishCount 40
        CMD_S_UserPropertyStart 107: wChairID 0, nPropertyID 2, nTimes 6, nChangeIngot 10, nFishID 14, nFishKind 18,
            nPathCount* 22, Path 26, bBoss 106
        CMD_S_SeaFishStart 111: wChairID 0, nPropertyID 2, nTimes 6, nRunTimes 10, nChangeIngot 14, nFishID 18,
            nFishKind 22, nPathCount* 26, Path 30, bBoss 110
        CMD_S_UserPropertyEnd 10: wChairID 0, nPropertyID 2, nTimes 6
        CMD_S_UserPropertyError 266: wChairID 0, nError 2, szErrorMsg 6, nProID 262
        CMD_S_SeaFishItem 288: SeaFishItems 0
        tagSeaFishItem 36: iSeaFishID 0, iFishMul 4, iPropID 8, iPropNum 12, iTimeNum 16, szBossName 20
        CMD_S_LockTimeStart 6: dwLockTime 0, chair_id 4
        CMD_S_LockTimeEnd 2: chair_id 0
        CMD_S_ReceiveCallFish 6: chair_id 0, fishid 2
        CMD_S_TorStatus 7: wChairID 0, bUsing 2, nEffectTime 3
        CMD_S_AutoFire 7: bOnOff 0, bAutoFire 1, bUseFreeTime 2, nFreeAutoTime 3
        CMD_S_SeeHappyEnd 14: wChairID 0, i64AwardScore 2, nEndType 10
        CMD_S_UserAwardLotteryInfo 352: nCatchAwardFishCount 0, m_i64CatchAwardFishScore 4, nAwardStartCount 12,
            nLuckIndex 16, nCondition 40, nGoodsID 64, nGoodsCount 208
        CMD_S_UserAwardResult 22: nHitIndex 0, nGoodID 4, nGoodCount 8, nAwardPosInfo 12, nAwardStartCount 18
        CMD_S_ReachInfo 20: nCatchCount 0, nReachCount 4, lCatchScore 8, nReachIndex 16
        tagOnlineTask 16: nOnlineID 0, nTimes 4, dwAwardID 8, dwAwardCount 12
        CMD_S_UserOnlineTask 20: nOnlineID 0, nStartTimer 4, nTimeProcess 8, nStatus 12, nVipMul 16
        CMD_S_UserOnlineFinish 32: nOnlineID 0, nNextOnlineID 4, nStartTimer 8, nTimeProcess 12, nStatus 16, nAwardID 20,
            nAward 24, nVipMul 28
        CMD_S_CashRedStatus 39: bFinish 0, wTaskTimes 1, fMeRedPacket 3, nAllFireMul 7, nFireMul 11, fRedPacket 15,
            dtEndTime 35
        CMD_S_CashRedResult 18: nResultIndex 0, wTaskTimes 4, nAllFireMul 6, nFireMul 10, dtEndTime 14
        CMD_S_CashRedPacketExchange 268: nResult 0, dAwardTicket 4, szErrorDescribe 12
        CMD_S_RedPacketReach 1: bAdd 0
        CMD_S_RedPacketResult 265: lGold 0, bFinish 8, szMessage 9
        CMD_S_OpenRedPackage 20: _isSuccess 0, _nRedPackage 1, cbType 5, _nUserId 6, _wChairId 10, user_score 12
        CMD_S_OpenRedPackageBox 242: wChairID 0, dwUserID 2, PropItemBox 6, cbIndex 230, dBoxValue 234
        tagPropItemBox 28: iPropID 0, dPropNum 4, szPropName 12
        CMD_S_OpenTorpedoBox 13: isSuccess 0, dwTorpedoCount 1, dwTorpedoID 5, dwUserID 9
        CMD_S_ChangeJade 275: wReusltID 0, cbChangeType 2, wChairID 3, i64Jade 5, wGoodsID 13, nUseCount 15, szErrorMsg 19
        CMD_S_FlowerChange 317: bChange 0, wChairID 1, i64Gold 3, wGoodsID 11, nRewardCount 21, nUseCount 41, szErrorMsg 61
        CMD_S_OpenBox 287: bChange 0, wChairID 1, i64Gold 3, nBoxScore 11, wBoxUse 15, wBoxAndKey 23, szErrorMsg 31
        CMD_S_GemstonResult 277: cbOperateID 0, wChairID 1, i64Gold 3, nGemstonScore 11, cbChangeType 15, cbGemstonInfo 16,
            szErrorMsg 21
        CMD_S_DiceResult 276: cbOperateID 0, wChairID 1, wGoodsID 3, i64GoodsCount 5, nDiceScore 13, cbStepNumber 17,
            wDiceInfo 18, szErrorMsg 20
        tagPigAwardUser 122: dwGameID 0, wMemberOrder 4, szNickName 6, i64AwardScore 70, szCollectDate 78
        CMD_S_FishBossTrace 212: init_pos1 0, init_count1* 80, init_pos2 84, init_count2* 164, fish_kind 168, fish_id 172,
            trace_type 176, fishKindInfo 180, redFish 185, path_id_ 186, path_type_ 188, path_delay_ 192, path_offset_ 196,
            Fun_fish_Kind 204, nBaseMul 208
        CMD_C_ExchangeFishScore 1: increase 0
        CMD_C_UserFire 60: bullet_kind 0, angle 4, bullet_mulriple 8, game_mulriple 12, lock_fishid 16, wBulletCount 20,
            BulletId 22, fortLevel 50, i64GunType 52
        CMD_C_CatchFish 28: chair_id 0, bullet_kind 2, bullet_id 6, bullet_mulriple 10, i64GunType 14, nGameMulriple 22
        CMD_C_CatchSweepFish 1210: chair_id 0, fish_id 2, catch_fish_count* 6, catch_fish_id 10
        CMD_C_LockTimeStart 2: chair_id 0
        CMD_C_StartGame 2: chair_id 0
        CMD_C_ReplyDissolveGame 1: m_isAgreeDissolve 0
        CMD_C_GameTableSet 36: gameTableType 0, tableJfMathch 4, tableBulletMatch 16, tableTimeMatch 26
        CMD_C_TableJFMatch 12: nGameTime 0, nGameNumber 4, nSettlementScale 8
        CMD_C_TableBulletMatch 10: nBulletNumber 0, nGameNumber 4, blBase 8, blDouble 9
        CMD_C_TableTimeMatch 10: nGameTime 0, nGameNumber 4, blBase 8, blDouble 9
        CMD_C_Uer_Property 12: nPropertyID 0, nUseCount 4, nFishId 8
        CMD_C_GetOnlineAward 4: onlineid 0
        CMD_C_SeeHappyEnd 12: GetScore 0, nEndType 8
        CMD_C_UserHitAwardIndex 8: nListIndex 0, nHitIndex 4
        CMD_C_AutoFire 1: bOnOff 0
        CMD_C_ChangeJade 7: cbChangeType 0, nChangeCount 1, wUsePropID 5
        CMD_C_Equip 9: cbEquipType 0, i64EquipValue 1
        CMD_C_ChangeFlower 2: bOnekey 0, cbChangeIndex 1
        CMD_C_OpenBox 2: bOnekey 0, cbChangeIndex 1
        CMD_C_Discard 1: cbDiscardValue 0
        CMD_C_PlaceJetton 9: cbJettonArea 0, lJettonScore 1
        CMD_S_ExchangeFishScore 19: chair_id 0, swap_fish_score 2, exchange_fish_score 10, bAllScore 18
        CMD_S_NewSwitchScene 12: scene_kind 0, fish_count 4, fish_strat_id 8
        CMD_S_FishArrayInfo 1225: isFishArray 0, sceneKind 1, initSwitchScene 5, dieFishId 17, dieFishCount* 1217,
            passTime 1221
        CMD_S_SceneStage 8: nStageIndex 0, nTimeSpan 4
        CMD_S_UserTreasure 54: wChairID 0, i64FishScore 2, user_packscore 10, i64Ingot 18, dAwardTicket 26, lRedPackage 34,
            dBoxValue 38, i64PigStock 46
        CMD_S_SvrHeartInfo 2: wHeartCount 0
        CMD_S_DisolveResult 1: m_isSuccessDiss 0
        CMD_PM_S_SendMoleScene 2443: wSceneType 0, bBossEnd 2, dwBossLeaveTime 3, nHoleMoleInfo 7, nRandMoleInfo 55,
            cbExists 103, szNickName 107, szUserIcon 363, i64Gold 2411
        CMD_PM_S_ServerConfigFour 41: wTableID 0, wMyChairID 2, bFirstLogon 4, i64Score 5, nAttackProgress 13,
            nBaseScore 17, nBossBoxTask 37
        CMD_PM_S_SendMole 113: wSceneType 0, nHoleMoleInfo 2, nRandMoleInfo 50, bRefresh 98, bReset 110, wLastSceneType 111
        CMD_PM_S_SendBossMole 28: nHoleMoleInfo 0
        CMD_PM_S_AttackResult 118: wChairID 0, wSceneType 2, bSwitchScene 4, wNextScene 5, wSceneTime 7, bMoleDie 9,
            nHoleID 10, nMoleID 14, nBaseScore 18, i64AttackScore 22, i64BaseMoleScore 30, nBoxCount 38, bFrost 42,
            nLevelIndex 43, nAttackProgress 47, cbRandNum 51, nFuntionCount 53, nFuntionHoleID 57, nFrostTime 105,
            bAttackSuccess 109, UserScore 110
        CMD_PM_S_SceneEnd 6: wGameLevel 0, AttackProgress 2
        CMD_PM_S_OpenBox 282: nResultID 0, i64ResultScore 4, CurUserScore 12, wGameLevel 20, nCurrentBoxCount 22,
            szDescribeString 26
        CMD_PM_S_UserAction 587: cbSitOrStandUp 0, wChairID 1, szNickName 3, szUserIcon 67, i64Gold 579
        CMD_PM_S_UpdateScore 10: wChairID 0, lUserScore 2
        CMD_PM_C_AttackMole 8: nBaseScore 0, nHoleID 4
        CMD_PM_C_OpenBox 4: nBaseScore 0
        CMD_S_GameFree 1: cbTimeLeave 0
        CMD_S_GameStart 43: cbTimeLeave 0, wBankerUser 1, lBankerScore 3, lPlayBetScore 11, lPlayFreeSocre 19,
            nChipRobotCount 27, nListUserCount 31, nAndriodCount 39
        CMD_S_PlaceBet 13: wChairID 0, cbBetArea 2, lBetScore 3, cbAndroidUser 11, cbAndroidUserT 12
        CMD_S_GameEnd 141: cbTimeLeave 0, cbCardCount 1, cbTableCardArray 3, lBankerScore 9, lBankerTotallScore 17,
            nBankerTime 25, lPlayScore 29, lPlayAllScore 117, lRevenue 125, lWinAreaScore 133
        CMD_S_StatusFree 9: cbTimeLeave 0, lPlayFreeSocre 1
        CMD_S_StatusPlay 335: cbTimeLeave 0, cbGameStatus 1, lAllBet 2, lPlayBet 90, lPlayBetScore 178, lPlayFreeSocre 186,
            lPlayScore 194, lPlayAllScore 282, wBankerUser 290, lBankerScore 292, lBankerWinScore 300, wBankerTime 308,
            bEnableSysBanker 310, lApplyBankerCondition 311, lAreaLimitScore 319, cbCardCount 327, cbTableCardArray 329
        tagServerGameRecord 5: cbKingWinner 0, bPlayerTwoPair 1, bBankerTwoPair 2, cbPlayerCount 3, cbBankerCount 4
        CMD_C_PlaceBet 9: cbBetArea 0, lBetScore 1
        """;

    /// <summary>
    /// Maps "name size" to the text with the fields. Continuation lines are indented by four more
    /// spaces than the names, so the replacement joins them to their record before the split into
    /// lines. A record entered twice makes ToDictionary throw in the static initializer, and then
    /// all tests of this class fail.
    /// </summary>
    private static readonly Dictionary<string, string> Expected = Layouts.Replace("\n    ", " ").Split('\n')
        .Select(line => line.Split(':', 2)).ToDictionary(parts => parts[0], parts => parts[1]);

    /// <summary>
    /// The key alone is the test argument, so each record is a case of its own and a failure shows
    /// its name and size.
    /// </summary>
    public static TheoryData<string> Records => new(Expected.Keys);

    [Theory]
    [MemberData(nameof(Records))]
    public void EveryFieldLiesWhereTheProtocolSays(string nameAndSize)
    {
        // For "CMD_S_EquipCannon 12", head[0] is the name of the nested type and head[1] the size
        // in bytes.
        var head = nameAndSize.Split(' ');
        var size = int.Parse(head[1]);
        // The list keeps the order of the table, which must be ascending, because a field is taken
        // to end where the next one starts.
        var fields = Expected[nameAndSize].Split(',').Select(field => field.Trim().Split(' '))
            .Select(field => (Name: field[0], Offset: int.Parse(field[1]))).ToList();
        // Serves as the base for all comparisons below. It is read from zeros instead of just
        // created, so that initial values set by a record don't look like changes. Writing it must
        // give the full size, which shows that missing or additional fields are noticed even if no
        // single offset is wrong.
        var empty = Read(head[0], new byte[size]);
        Assert.Equal(size, empty.ToBytes().Length);

        for (var i = 0; i < fields.Count; i++)
        {
            var (name, from) = fields[i];
            // The entry is skipped only as a field to check. Its offset still bounds the field
            // before it: cannon_Size ends at 348 and does not run on to 352.
            if (name == "-") continue;
            // A field reaches to the offset of the next one, the last field to the end of the
            // fixed part. In CMD_S_EquipCannon, wChairID covers bytes 2 and 3, because
            // i64EquipValue starts at 4. For a count with "*" only the lowest byte is set, which
            // makes it 1. Filling all four bytes would give 0x01010101, which is cut to the length
            // of the list and would not be written back unchanged.
            var to = name.EndsWith('*') ? from + 1 : i + 1 < fields.Count ? fields[i + 1].Offset : Fixed(head[0], size);
            var bytes = new byte[size];
            // The value 1 suits all kinds of field: it is true for a bool and gives a text units
            // of U+0101, which are not zero and so don't end it.
            bytes.AsSpan(from..to).Fill(1);

            var record = Read(head[0], bytes);
            // Exactly one field may differ from the empty record. If two fields are exchanged, the
            // other name appears; if one is too narrow or too wide, its neighbour shows up as
            // well. Values are compared as text, since arrays and nested records would otherwise
            // be compared by reference.
            Assert.Equal([name.TrimEnd('*')], record.GetType().GetFields()
                .Where(field => RecordText.Of(field.GetValue(record)) != RecordText.Of(field.GetValue(empty))).Select(field => field.Name));
            // Finds bytes that belong to no field. A skipped byte inside the range would not show
            // up in the comparison of fields, but it would come back as 0 instead of 1.
            Assert.Equal(bytes, record.ToBytes());
        }
    }

    [Fact]
    public void ListsAreAsLongAsTheySayButNeverLongerThanThePacket()
    {
        // Tests one list behind its count. The count lies at start and is countSize bytes wide,
        // the entries of elementSize bytes follow directly, and list picks the array from the
        // record that was read.
        void Check<T>(int start, int countSize, int elementSize, Func<T, Array> list) where T : Record, new()
        {
            // Returns the length of the list after reading a packet that announces count entries
            // but carries the given number of bytes for them. The two are independent, so a packet
            // can promise more than it holds.
            int Length(int count, int bytes)
            {
                var packet = new byte[start + countSize + bytes];
                // Copies only the low bytes of the count, which come first in little-endian order:
                // 300 in 2 bytes is 2C 01. With 2 bytes, -1 becomes FF FF, which is 65535 if the
                // field is unsigned.
                BitConverter.GetBytes(count).AsSpan(0, countSize).CopyTo(packet.AsSpan(start));
                return list(Record.Read<T>(packet, 0)).Length;
            }
            // The count decides, not the bytes: ten entries are present, but none is announced.
            Assert.Equal(0, Length(0, 10 * elementSize));
            Assert.Equal(2, Length(2, 2 * elementSize));
            // The bytes hold two entries and all but the last byte of a third. With entries of 9
            // bytes that is 18 + 8 = 26. The range allows both ways of handling a count that is
            // too large, an empty list or one shortened to the complete entries, but not a third
            // entry.
            Assert.InRange(Length(300, 2 * elementSize + elementSize - 1), 0, 2);
            Assert.InRange(Length(-1, 2 * elementSize), 0, 2);
        }

        // In this record and the next two, start plus countSize is the size in the table: 4287 + 4
        // = 4291, 2694 + 2 = 2696 and 4 + 2 = 6. The count is the last part of the fixed record
        // there, so a new field in front of it changes both places.
        Check<CMD_S_GameConfig>(4287, 4, 9, record => record.CannonFireValue);
        Check<CMD_S_GameStatus>(2694, 2, 16, record => record.tagGamePropInfo);
        Check<CMD_S_GrowLevelUp>(4, 2, 10, record => record.GoodsInfo);
        // This record and the next start with their count, so nothing lies in front of it. The 122
        // bytes of the next one are the size of tagPigAwardUser in the table.
        Check<CMD_S_SmallPiranhaInfo>(0, 4, 26, record => record.SmallInfo);
        Check<CMD_S_PigAwardList>(0, 2, 122, record => record.tagList);
        Check<CMD_C_CatchFish>(26, 2, 4, record => record.fishs_Id);

        // The count is not set here, so writing has to take it from the list. 300 does not fit
        // into one byte, so the test also needs both bytes of the count to be written and read.
        var winners = new CMD_S_PigAwardList { tagList = Record.Array<tagPigAwardUser>(300) };
        Assert.Equal(300, Record.Read<CMD_S_PigAwardList>(winners.ToBytes(), 0).wAwardListCount);
    }

    [Fact]
    public void ACountOfUsedEntriesStaysWithinItsList()
    {
        // Four bytes of 0x7F make a huge positive count, which is cut to 10, the number of entries
        // in the list. Its 80 bytes hold 10 entries of 8 bytes each.
        Assert.Equal(10, Record.Read<CMD_S_FishTrace>(Enumerable.Repeat((byte)0x7F, 128).ToArray(), 0).init_count1);
        // Four bytes of 0xFF are -1 as a signed number, and a negative count becomes 0.
        Assert.Equal(0, Record.Read<CMD_C_CatchSweepFish>(Enumerable.Repeat((byte)0xFF, 1210).ToArray(), 0).catch_fish_count);
    }

    /// <summary>
    /// A fish takes 128 bytes, and ReadAll starts behind the header. 384 bytes give 3 fish, 200
    /// give one and leave 72 bytes unused, and 127 are one byte short of the first.
    /// </summary>
    [Theory]
    [InlineData(3 * 128, 3)]
    [InlineData(200, 1)]
    [InlineData(127, 0)]
    public void IncompleteFishAreIgnored(int payload, int fish) =>
        Assert.Equal(fish, Record.ReadAll<CMD_S_FishTrace>(new byte[Record.HeaderSize + payload]).Length);

    /// <summary>
    /// The number sent is 9 in both rows. The 0 at index 3 limits it to the 3 multiples in front of
    /// it, and the 70 behind the 0 no longer counts. Without a 0 the 9 stays, although the list has
    /// 10 entries.
    /// </summary>
    [Theory]
    [InlineData(new[] { 10, 20, 50, 0, 70 }, 3)]
    [InlineData(new[] { 1, 2, 3, 4, 5, 6, 7, 8, 9, 10 }, 9)]
    public void AZeroEndsTheMultiplesOfARoom(int[] multiples, int number)
    {
        var config = new CMD_S_GameConfig { game_multiple_number = 9 };
        // Copies into the existing array instead of replacing it, because the first row has only 5
        // values while the field keeps its fixed length of 10 on the wire.
        multiples.CopyTo(config.game_multiple, 0);
        Assert.Equal(number, Record.Read<CMD_S_GameConfig>(config.ToBytes(), 0).game_multiple_number);
    }

    /// <summary>
    /// Each packet has a single byte, although the record takes 20. The fields behind it are
    /// incomplete and don't matter here. The value 2 has to read as false, so a test for "not 0"
    /// would not be enough.
    /// </summary>
    [Fact]
    public void AShellIsOpenOnlyWhenTheServerSays1() =>
        Assert.Equal([false, true, false], new byte[] { 0, 1, 2 }.Select(b => Record.Read<CMD_S_OpenRedPackage>([b], 0)._isSuccess));

    /// <summary>Size of a record without the count at its end, which belongs to a list of variable length.</summary>
    private static int Fixed(string record, int size) => record switch
    {
        nameof(CMD_S_GameConfig) => size - 4,
        nameof(CMD_S_GameStatus) or nameof(CMD_S_GrowLevelUp) or nameof(CMD_C_CatchFish) => size - 2,
        _ => size,
    };

    /// <summary>
    /// Looks for the name in the four containers in turn, and the first match wins, so a name that
    /// occurs in two of them always means the earlier one. An unknown name leaves type null, and
    /// CreateInstance throws.
    /// </summary>
    private static Record Read(string name, byte[] bytes)
    {
        var type = typeof(CMD_FishRedPacketServer).GetNestedType(name) ?? typeof(CMD_FishServer).GetNestedType(name)
            ?? typeof(CMD_WhacMoleServer).GetNestedType(name)
            ?? typeof(CMD_LonghuServer).GetNestedType(name)!;
        var record = (Record)Activator.CreateInstance(type)!;
        record.ToClass(bytes, 0);
        return record;
    }
}
