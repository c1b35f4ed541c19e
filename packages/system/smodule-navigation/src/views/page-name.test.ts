import {expect, it} from 'vitest';
import {focusPage, renamePage} from './page-name.web';

it('names the focused page, even if its title comes later', () => {
  const makePage = () => {
    const page = document.createElement('div');
    page.tabIndex = -1;
    document.body.append(page);
    return page;
  };
  const [first, second] = [makePage(), makePage()];
  focusPage(first, 'Торвен');
  focusPage(second);
  renamePage('Цели');
  expect(first.hasAttribute('aria-label')).toBe(false);
  expect(second.getAttribute('aria-label')).toBe('Цели');
});
