type Open = (address: string) => void;

let open: Open | undefined;

/** Going back in the browser can lead to an address that is a link: whoever knows links opens it. */
export const watchLinkAddresses = (onLink: Open): (() => void) => {
  open = onLink;
  return () => {
    open = undefined;
  };
};

export const openLink: Open = address => open?.(address);
