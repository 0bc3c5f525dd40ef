import axios, { AxiosError, type AxiosInstance, type AxiosRequestConfig } from "axios";
import { Analytics } from "../Analytics";
import { debugPrint } from "../log";
import { learnTime } from "../time";
import { ApiError, ReplyCode, TIMED_OUT } from "./envelope";
import type { HttpReply, HttpRequest } from "./httpMessages";
import { sendNative, shouldRouteNative } from "./nativeRoute";
import type { HeaderMap } from "./RequestHeaders";
import { sentOnce } from "./sentOnce";
import { withStallTimeout } from "./withStallTimeout";

/**
 * In milliseconds. A request fails if no reply comes within this time, an upload if it makes no progress for this long.
 */
const TIME_OUT = 15_000;

/** The HTTP client for one service of the back-end. It keeps no state between requests. */
export class ApiHttpClient {
  private readonly client: AxiosInstance;

  constructor(
    baseAddress: string,
    private readonly timeout = TIME_OUT,
  ) {
    this.client = axios.create({
      baseURL: baseAddress,
      timeout,
      responseType: "text",
      transformRequest: [axios.defaults.transformRequest ?? [], sentOnce].flat(),
      transformResponse: (body) => body,
    });
  }

  /** Sends a request. Rejects with an `ApiError` if no reply comes, or one with an error status. */
  send(request: HttpRequest): Promise<HttpReply> {
    return this.measured(request.path, () => this.exchange(request));
  }

  /**
   * Sends a request over the phone's native HTTP stack if the remote configuration lists its path and the stack is
   * ready, otherwise like `send`.
   */
  async sendRouted(request: HttpRequest, loginName: string): Promise<HttpReply> {
    if (!(await shouldRouteNative(request.path))) return this.send(request);
    const reply = await sendNative(request, loginName, {
      timeout: this.timeout,
      sendByApp: () => this.measured(request.path, () => this.exchange(request), { onlyFailures: true }),
    });
    if (reply?.status === 200) return reply;
    throw new ApiError({ code: ReplyCode.unreadable, message: "系统异常,请稍后重试", level: 0 });
  }

  upload(path: string, form: FormData, headers: HeaderMap): Promise<HttpReply> {
    // The content type is left out, because the platform adds it together with the boundary between the form's parts.
    const { "Content-Type": _, ...others } = headers;
    return withStallTimeout(this.timeout, (signal, onMoved) =>
      this.request({
        method: "POST",
        url: path,
        data: form,
        headers: others,
        timeout: 0,
        signal,
        onUploadProgress: ({ loaded, total }) => {
          debugPrint(`当前进度是 ${loaded} 总进度是 ${total}`);
          onMoved();
        },
      }),
    );
  }

  /** Sends a request like `send`, but doesn't report its duration and outcome to analytics. */
  exchange({ method, path, data, headers }: HttpRequest): Promise<HttpReply> {
    return this.request({ method, url: path, headers, ...(method === "GET" ? { params: data } : { data }) });
  }

  private async request(config: AxiosRequestConfig): Promise<HttpReply> {
    const sentAt = Date.now();
    try {
      const { status, headers, data } = await this.client.request(config);
      const reply = { status, headers: headers as HttpReply["headers"], body: data };
      learnTime(reply.headers, sentAt);
      return reply;
    } catch (failure) {
      throw new ApiError({ code: ReplyCode.noReply, message: errorMessage(failure) });
    }
  }

  private async measured<T>(path: string, send: () => Promise<T>, { onlyFailures = false } = {}): Promise<T> {
    const start = Date.now();
    const report = (interfaceCode: string) =>
      Analytics.onEvent("InterfaceMonitorV1", {
        interfaceUrl: path,
        interfaceCode,
        interfaceTime: Date.now() - start,
      });
    try {
      const reply = await send();
      if (!onlyFailures) report(ReplyCode.success);
      return reply;
    } catch (failure) {
      report("-1");
      throw failure;
    }
  }
}

function errorMessage(failure: unknown): string {
  const code = failure instanceof AxiosError ? failure.code : undefined;
  if (code === AxiosError.ECONNABORTED || code === AxiosError.ETIMEDOUT) return TIMED_OUT;
  if (code === AxiosError.ERR_CANCELED) return "请求已取消";
  return "网络异常，请检查网络或请稍后重试";
}
