import type { Methods } from "./Phone";

const place = (target?: string) => (target?.endsWith("Moments") ? "朋友圈" : "微信好友");

/** Downloads a shared picture, because a browser can't pass the picture to WeChat. */
function download(image = ""): void {
  if (typeof document === "undefined") return;
  const link = document.createElement("a");
  Object.assign(link, { href: `data:image/png;base64,${image}`, download: "share.png" });
  link.click();
}

/** Simulates sharing to WeChat, opening WeChat and giving feedback. The app only gets an event after `sharePDF`. */
export const sharingMethods: Methods = {
  goLinkInvite: ({ tell }, [, title, , target]) => tell(`链接已分享到${place(target)}：${title}`),
  goLinkInviteImage({ tell }, [image, target]) {
    tell(`图片已分享到${place(target)}`);
    download(image);
  },
  goLinkInviteUMMin: ({ tell }, [title]) => tell(`小程序卡片已分享到微信好友：${title}`),
  goLinkJumpUMMin: ({ tell }, [path]) => tell(`微信小程序已打开：${path}`),
  goLinkJumpWXKF: ({ tell }) => tell("微信客服会话已打开"),
  gotucao: ({ tell }, [name]) => tell(`意见反馈已打开：${name}`),

  sharePDF({ tell, emit }, [, title, , target]) {
    tell(`文件已分享到${place(target)}：${title}`);
    emit("shareCallBack");
  },
};
