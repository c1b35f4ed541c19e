/** A page on which something is written that would go with it. */
export type WrittenPage = {
  readonly isHeld: () => boolean;
  /** Asks the customer what becomes of it, and gives whether the page may go. */
  readonly ask: () => Promise<boolean>;
};

const pages = new Set<WrittenPage>();

export const registerWritten = (page: WrittenPage): (() => void) => {
  pages.add(page);
  return () => pages.delete(page);
};

/**
 * Navigation asks by itself before it closes such a page. This is for those who do more than that on the way to another one:
 * with "stay" all of it is left undone.
 */
export const mayLeavePages = async (): Promise<boolean> => {
  for (const page of [...pages].reverse()) if (page.isHeld() && !(await page.ask())) return false;
  return true;
};
