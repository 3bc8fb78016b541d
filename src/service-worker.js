// Stands in front of Angular's service worker and mends two faults of its answers.
addEventListener('fetch', (event) => {
  const respondWith = event.respondWith.bind(event);
  event.respondWith = (answer) => respondWith(mended(event.request, answer));
});

async function mended({ url, destination }, answer) {
  const response = await orStored(url, answer);
  // Chrome loses a stored script that is handed on as it is, if it collects the worker's garbage meanwhile.
  return destination === 'script' && response.ok ? new Response(response.body, response) : response;
}

// Angular's service worker leaves new pages to the network once the fetch of a newer version has broken off: without a
// network the stored app would no longer open. What the network doesn't give then comes from the oldest stored version,
// which is whole.
async function orStored(url, answer) {
  const response = await answer.catch(() => Response.error());
  if (response.status !== 504 && response.type !== 'error') return response;
  const [address] = url.split(/[?#]/);
  const file = address === registration.scope ? 'index.html' : address;
  return (await caches.match(file, { ignoreVary: true })) ?? response;
}

importScripts('ngsw-worker.js');
