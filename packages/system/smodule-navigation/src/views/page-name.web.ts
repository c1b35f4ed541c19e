let focused: HTMLElement | undefined;

/**
 * The focus comes to the page as a whole, and a screen reader says its name. The name stays no longer than the focus: it
 * would else be said again with every control, once for each stack around it.
 */
export const focusPage = (page: HTMLElement, title = ''): void => {
  focused = page;
  page.setAttribute('aria-label', title);
  const leave = () => {
    focused = undefined;
    page.removeAttribute('aria-label');
  };
  page.addEventListener('blur', leave, {once: true});
  page.focus({preventScroll: true});
};

/** A product's page, for one, knows its name when the product has come. */
export const renamePage = (title: string | undefined): void => {
  if (title) focused?.setAttribute('aria-label', title);
};
