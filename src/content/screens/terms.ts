/**
 * Privacy terms. They must match what the game does with data: `ads/server` and `ads/attribution` contain what it sends
 * on mini-game platforms; in the phone app, the game contacts no server itself. The empty lines at the end let players
 * scroll the last line above the gradient at the bottom.
 */
export const terms = `欢迎来到小兵的世界！请先了解我们如何对待你的信息。

一、保存在手机里的内容
关卡、金币、钻石、士兵和设置都保存在你的手机里。卸载游戏后，这些内容会一起删除。

二、广告
观看视频可以获得奖励，是否观看由你决定。视频由应用里的广告服务提供，它可能会读取设备型号和广告标识，用来展示广告和防止作弊。

三、联网
在有些平台上，游戏启动时会向我们的服务器读取设置，并发送平台、游戏版本和邀请码。如果你从广告来，广告平台会知道你何时开始玩、第二天是否回来、看完多少视频。

四、我们不做的事
游戏不要求你填写姓名、电话或地址，不读取通讯录、照片和位置，也不出售你的信息。

五、未成年人
未满十四周岁的玩家，请在监护人陪同下阅读本协议，并合理安排游戏时间。

六、你的选择
你可以在手机的系统设置里关闭个性化广告，也可以随时清除游戏数据。

点击同意按钮，表示你已阅读并接受以上内容。

`;
