-- The next message box is a little fish that swims by; then boxes are boxes again.
local GlobalTip = class 'Client.Ui.GlobalTip'

hook(GlobalTip, 'ShowErrorTip', function(self, text)
    self:ShowFlyTips('小鱼说：' .. text)
    hook(GlobalTip, 'ShowErrorTip')
end)
