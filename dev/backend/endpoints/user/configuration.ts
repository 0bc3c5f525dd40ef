import { type Endpoints, Refusal } from "../../endpoint";

export function registerConfiguration({ get, post }: Endpoints): void {
  get("/third/app/globalConfig", ({ world, query }) => {
    const keys = query.getAll("keyList");
    const wanted = keys.length > 0 ? keys : Object.keys(world.configuration);
    return Object.fromEntries(wanted.map((key) => [key, world.configuration[key]]));
  });

  post("/user/privacy", () => "success");

  // Fetches a document for the app, but only from this server, because the address comes from the request.
  post("/user/jsonConverter", async ({ body, origin }) => {
    const address = String(body.requestBody);
    if (!address.startsWith(`${origin}/files/`)) throw new Refusal("A0430", "不支持的文档地址");
    const document = await fetch(address);
    if (!document.ok) throw new Refusal("A0431", "文档不存在");
    return document.json();
  });
}
