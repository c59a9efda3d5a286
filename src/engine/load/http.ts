const TIMED_OUT = 408;

export interface HttpRequest {
  url: string;
  method?: string;
  headers?: Record<string, string>;
  body?: string;
  /** Milliseconds; ignored by requests that block the page. */
  timeout?: number;
  /** False blocks the page until the reply has arrived. */
  async?: boolean;
}

export interface HttpReply {
  /** HTTP status. 0 if no server could be reached; a timeout gives 408. */
  status: number;
  body: string;
}

/** Sends a request and calls `answer` exactly once. */
type SendHttp = (request: HttpRequest, answer: (reply: HttpReply) => void) => void;

/** Sends requests to servers. Tests replace `send`. */
export const http: { send: SendHttp } = { send: sendFromPage };

function sendFromPage(
  { url, method = 'GET', headers = {}, body, timeout = 0, async = true }: HttpRequest,
  answer: (reply: HttpReply) => void,
): void {
  let answered = false;
  const settle = (status: number, text = '') => {
    if (answered) return;
    answered = true;
    answer({ status, body: text });
  };
  const request = new XMLHttpRequest();
  if (async) {
    request.onload = () => settle(request.status, request.responseText);
    request.onerror = () => settle(0);
    request.onabort = () => settle(0);
    request.ontimeout = () => settle(TIMED_OUT);
  }
  let sent = false;
  try {
    request.open(method.toUpperCase(), url, async);
    for (const [name, value] of Object.entries(headers)) request.setRequestHeader(name, value);
    if (async) request.timeout = timeout;
    request.send(body);
    sent = true;
  } catch {
    // The address is invalid, or a request that blocks the page got no reply.
  }
  if (!sent) settle(0);
  else if (!async) settle(request.status, request.responseText);
}
