import type { Endpoints } from "../endpoint";

export function initialConfiguration(): Record<string, unknown> {
  return {
    infosec: { useAppClient: true, showCommunityTab: true, urlsString: "" },
    placementConfig: { mainPageJump: false, timerDuration: 60 },
  };
}

export function registerConfiguration({ get, post }: Endpoints): void {
  get("/third/app/globalConfig", ({ world, query }) => {
    const keys = query.getAll("keyList");
    const wanted = keys.length > 0 ? keys : Object.keys(world.configuration);
    return Object.fromEntries(wanted.map((key) => [key, world.configuration[key]]));
  });
  post("/user/privacy", () => "success");
}
