type Tell = (text: string) => void;

/** Tells the customer that the text was copied instead of shared. */
export let tellCopied: Tell = () => {};

/** Sets the function that shows this message. Called by a module that can show snackbars. */
export const setCopiedTeller = (tell: Tell): void => {
  tellCopied = tell;
};
