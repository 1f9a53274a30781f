/*
 * Lets the player choose, delete or log on with a remembered account. ChangeAccountAction reads
 * the accounts from disk into AccountData, opens the panel and has LoadSwitchAccountList build a
 * row for each of them. The rows share LoginItem: a click on one only changes this choice, and
 * SureSelectLoginItem logs on with it. A deletion changes the file, AccountData and the rows
 * together, and closes the panel when no account is left.
 */
using Client.Boot;
using Engine;

namespace Client.Login;

// List of remembered accounts.
public sealed partial class Login
{
    private OrderedDictionary<string, AccountRecordItem> AccountData = [];

    /// <summary>Account that is chosen in the list. At the start it is the one that logged on last.</summary>
    private AccountRecordItem? LoginItem;

    /// <param name="password">MD5 digest of the password.</param>
    public void UpdateAccount(string account, string password) => AccountRecord.AddOrUpdateAccountItem(account, password);

    private void ReadAccounts()
    {
        AccountData = AccountRecord.GetCountRecord();
        // LoginSuccess stores this setting after a logon with a password. The choice is null if
        // that account is no longer among the files. A choice that was made in the list but not
        // used for a logon is replaced here.
        LoginItem = AccountData.GetValueOrDefault(Host.Current.Settings.GetText("CurAccount"));
    }

    private void CloseAccounts()
    {
        Show("Empty_ChangeAccount", false);
        RefreshCurAccount();
    }

    private void ChangeAccountAction()
    {
        ReadAccounts();
        if (AccountData.Count == 0)
        {
            Tell("当前无账号可选择,请选择账号登录");
            return;
        }
        Show("Empty_ChangeAccount");
        LoadSwitchAccountList();
    }

    private void LoadSwitchAccountList() => ResourceFactory.LoadRes(true, "login_prefab", "Empty_LoginSwitchItem.prefab", value =>
    {
        // Without the template or the list, the rows stay as they are. Old rows are removed only
        // after the template has arrived, and from a copy of the children, so that their removal
        // can't disturb the loop.
        if (value is not [SceneObject template] || GetHolon("Empty_LoginSwitchContent") is not { } list) return;
        foreach (var old in list.Children.ToArray()) old.DestroyNow();
        foreach (var item in AccountData.Values)
        {
            var row = template.Clone(list);
            row.Find("AccountStr")!.GetComponent<Text>()!.Value = item.Account;
            row.GetComponent<Button>()!.Clicked += () => SelectLoginItem(item, row);
            row.Find("SwitchClear")!.GetComponent<Button>()!.Clicked += () => DeleteAccount(item.Account);
            // Records compare by value, so the row is marked if account and digest are equal, even
            // if LoginItem is another object.
            ShowChosen(row, item == LoginItem);
        }
    });

    private void SelectLoginItem(AccountRecordItem data, SceneObject chosen)
    {
        LoginItem = data;
        foreach (var row in chosen.Parent!.Children) ShowChosen(row, row == chosen);
    }

    private static void ShowChosen(SceneObject row, bool chosen)
    {
        // The chosen row can't be clicked again until another one is chosen.
        row.GetComponent<Button>()!.Interactable = !chosen;
        row.Find("Chosen")!.Active = chosen;
    }

    private void SureSelectLoginItem()
    {
        if (LoginItem == null)
        {
            Tell("当前无账号可登录,请选择账号登录");
            return;
        }
        CloseAccounts();
        // The remembered password is already an MD5 digest, so it isn't hashed here as a typed one
        // is.
        LogOn(LoginItem.Account, LoginItem.Password);
    }

    private void DeleteAccount(string account)
    {
        // Without this, SureSelectLoginItem could still log on with the deleted account. With
        // null, it asks for a choice instead.
        if (LoginItem?.Account == account) LoginItem = null;
        AccountRecord.DeleteAccountItem(account);
        AccountData.Remove(account);
        LoadSwitchAccountList();
        if (AccountData.Count == 0) CloseAccounts();
    }
}
