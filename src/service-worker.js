// Angular's service worker leaves new pages to the network once the fetch of a newer version has broken off: without a
// network the stored app would no longer open. What the network doesn't give then comes from the oldest stored version,
// which is whole.
addEventListener('fetch', (event) => {
  const respondWith = event.respondWith.bind(event);
  event.respondWith = (answer) => respondWith(orStored(event.request.url, answer));
});

async function orStored(url, answer) {
  const response = await answer.catch(() => Response.error());
  if (response.status !== 504 && response.type !== 'error') return response;
  const [address] = url.split(/[?#]/);
  const file = address === registration.scope ? 'index.html' : address;
  return (await caches.match(file, { ignoreVary: true })) ?? response;
}

importScripts('ngsw-worker.js');
