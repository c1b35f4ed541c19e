type Close = () => void;

const layers: Close[] = [];

/**
 * Registers something that covers all screens in the browser, so that the back button closes it first.
 * Returns the function that unregisters it.
 */
export const closeOnBack = (close: Close): (() => void) => {
  layers.push(close);
  return () => {
    layers.splice(layers.lastIndexOf(close), 1);
  };
};

/** Closes the layer opened last. Returns whether there was one. */
export const closeTopLayer = (): boolean => {
  const close = layers.at(-1);
  close?.();
  return close !== undefined;
};
