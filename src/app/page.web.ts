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

// After typing, browsers take any focus that the app gives for the keyboard's. Only these keys move through a page.
const page = document.documentElement;
const MOVES = /^(Tab|Arrow)/;
document.addEventListener(
  'keydown',
  ({key, target}) => {
    const isTyping = key !== 'Tab' && target instanceof Element && target.matches('input, textarea');
    if (MOVES.test(key) && !isTyping) page.dataset.keyboard = '';
  },
  true,
);
document.addEventListener('pointerdown', () => delete page.dataset.keyboard, true);
