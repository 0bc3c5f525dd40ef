import type { Methods } from "./Phone";

/** Simulates the installation of an update. Android may first require that the user allows it in the settings. */
export const installationMethods: Methods = {
  goInstallPlugin({ emit, ask }, [apkPath, apkNumber]) {
    ask("goInstallPlugin", {
      title: "安装新版本",
      text: apkPath,
      outcomes: {
        passed: { label: "安装" },
        untrusted: {
          label: "系统要求先授权",
          happens: () => emit("systemRequestPermission", { apkPath, apkNumber }),
        },
        cancelled: { label: "取消" },
      },
    });
  },

  goUnknownAppSources({ emit, ask }) {
    ask("goUnknownAppSources", {
      title: "允许橙舟安装未知应用？",
      outcomes: {
        passed: { label: "允许", happens: () => emit("goBackAuthSuc") },
        cancelled: { label: "不允许", happens: () => emit("goBackAuthFailed") },
      },
    });
  },
};
