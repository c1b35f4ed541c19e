import type {CopyToClipboard} from './clipboard.types';

export const copyToClipboard: CopyToClipboard = async text => {
  try {
    await navigator.clipboard.writeText(text);
  } catch {
    copyWithSelection(text);
  }
};

/**
 * Copies by selecting text, for pages without access to the clipboard: those without HTTPS, or in an older
 * browser.
 */
const copyWithSelection = (text: string): void => {
  const focused = document.activeElement;
  const field = document.createElement('textarea');
  field.value = text;
  field.readOnly = true;
  field.style.cssText = 'position: fixed; opacity: 0';
  document.body.append(field);
  field.select();
  const hasCopied = document.execCommand('copy');
  field.remove();
  if (focused instanceof HTMLElement) focused.focus({preventScroll: true});
  if (!hasCopied) throw new Error('The browser does not allow copying');
};
