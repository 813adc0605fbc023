/** What a transport gives once the head of the answer is there. */
export type Incoming = Pick<Response, 'status' | 'text'> & { headers: Pick<Headers, 'get'> };

export interface UploadRequest {
  method: string;
  headers: Record<string, string>;
  body?: FormData;
  signal: AbortSignal;
  onUploadProgress?: (fraction: number) => void;
}

export type OutgoingRequest = Omit<UploadRequest, 'body'> & { body?: FormData | string };

const BODILESS = [204, 205, 304];

export const xhrSend = (url: string, request: OutgoingRequest): Promise<Incoming> =>
  new Promise((resolve, reject) => {
    const { method, headers, body, signal, onUploadProgress } = request;
    const aborted = () => reject(new DOMException('aborted', 'AbortError'));
    if (signal.aborted) return aborted();

    const xhr = new XMLHttpRequest();
    const abort = () => xhr.abort();
    signal.addEventListener('abort', abort);

    xhr.open(method, url);
    for (const [name, value] of Object.entries(headers)) xhr.setRequestHeader(name, value);
    if (onUploadProgress && xhr.upload) {
      xhr.upload.onprogress = ({ lengthComputable, loaded, total }) => {
        if (lengthComputable && total > 0) onUploadProgress(Math.min(1, loaded / total));
      };
    }
    xhr.onload = () => {
      const text = BODILESS.includes(xhr.status) ? '' : xhr.responseText;
      const headers = { get: (name: string) => xhr.getResponseHeader(name) };
      resolve({ status: xhr.status, headers, text: () => Promise.resolve(text) });
    };
    xhr.onerror = () => reject(new TypeError('Network request failed'));
    xhr.ontimeout = xhr.onerror;
    xhr.onabort = aborted;
    xhr.onloadend = () => signal.removeEventListener('abort', abort);
    xhr.send(body);
  });
