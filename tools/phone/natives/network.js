// Requests and sockets, which really reach the local service.
(function network({ node, emit }) {
  const sockets = new Map();

  const turbo = {
    Networking: {
      sendRequest(method, url, id, headers, body, type, incremental, timeout) {
        node.request(
          JSON.stringify({ method, url, headers, body, timeout }),
          (status, head, text) => {
            emit('didReceiveNetworkResponse', [id, status, JSON.parse(head), url]);
            if (type === 'text') emit('didReceiveNetworkData', [id, text]);
            emit('didCompleteNetworkResponse', [id, null, false]);
          },
          (error, late) => emit('didCompleteNetworkResponse', [id, error, late]),
        );
      },
    },
    BlobModule: { getConstants: () => ({ BLOB_URI_SCHEME: 'content', BLOB_URI_HOST: null }) },
    WebSocketModule: {
      connect(url, _protocols, options, id) {
        sockets.set(
          id,
          node.socket(url, JSON.stringify(options.headers ?? {}), (name, data) =>
            emit(name, { id, ...JSON.parse(data) }),
          ),
        );
      },
      send: (text, id) => sockets.get(id)?.send(text),
      close: (code, reason, id) => sockets.get(id)?.close(code, reason),
    },
  };
  return { turbo };
});
