let focused: HTMLElement | undefined;

/**
 * Focuses the whole page, so that a screen reader reads its name. The name is removed on blur, otherwise it
 * would be read again with every control, once for each stack around it.
 */
export const focusPage = (page: HTMLElement, title = ''): void => {
  focused = page;
  page.setAttribute('aria-label', title);
  const leave = () => {
    // The previous page loses the focus only after `focused` was set.
    if (focused === page) focused = undefined;
    page.removeAttribute('aria-label');
  };
  page.addEventListener('blur', leave, {once: true});
  page.focus({preventScroll: true});
};

/** Renames the focused page when its title comes late, for example that of a product. */
export const renamePage = (title: string | undefined): void => {
  if (title) focused?.setAttribute('aria-label', title);
};

/** Names a dialog without a title after its heading, as soon as that has rendered. */
export const nameByHeading = (dialog: HTMLElement): (() => void) => {
  const name = () => {
    const heading = dialog.querySelector('h1, h2, h3, [role="heading"]')?.textContent;
    if (!heading) return;
    observer.disconnect();
    dialog.setAttribute('aria-label', heading);
  };
  const observer = new MutationObserver(name);
  observer.observe(dialog, {childList: true, subtree: true});
  name();
  return () => observer.disconnect();
};
