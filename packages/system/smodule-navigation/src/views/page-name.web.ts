let focused: HTMLElement | undefined;

/**
 * The focus comes to the page as a whole, and a screen reader says its name. The name stays no longer than the focus: it
 * would else be said again with every control, once for each stack around it.
 */
export const focusPage = (page: HTMLElement, title = ''): void => {
  focused = page;
  page.setAttribute('aria-label', title);
  const leave = () => {
    // The page before loses the focus after this one is noted.
    if (focused === page) focused = undefined;
    page.removeAttribute('aria-label');
  };
  page.addEventListener('blur', leave, {once: true});
  page.focus({preventScroll: true});
};

/** A product's page, for one, knows its name when the product has come. */
export const renamePage = (title: string | undefined): void => {
  if (title) focused?.setAttribute('aria-label', title);
};

/** Without a title a dialog is called what stands on it in large letters, once that has come. */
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
