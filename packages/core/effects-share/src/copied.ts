type Tell = (text: string) => void;

/** Lets the customer know that the text to be sent was copied. */
export let tellCopied: Tell = () => {};

/** Whoever can show a notice offers it here. */
export const setCopiedTeller = (tell: Tell): void => {
  tellCopied = tell;
};
