// What must be so before anything else reads the page.

// "//home" would be taken for a host of this name.
if (window.location.pathname.startsWith('//')) {
  const {pathname, search, hash} = window.location;
  window.history.replaceState(null, '', pathname.replace(/^\/+/, '/') + search + hash);
}

// Safari enlarges the page around a field with small letters. This forbids only that: fingers may still zoom.
if (/iPhone|iPad|Macintosh/.test(navigator.userAgent)) {
  const viewport = document.querySelector<HTMLMetaElement>('meta[name=viewport]');
  if (viewport) viewport.content += ', maximum-scale=1';
}
