addEventListener('message', ({ data }) => postMessage(`${data} ${data}`));
