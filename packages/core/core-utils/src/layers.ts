type Close = () => void;

const layers: Close[] = [];

/** For what lies above all screens in the browser: its back button closes that first. */
export const closeOnBack = (close: Close): (() => void) => {
  layers.push(close);
  return () => {
    layers.splice(layers.lastIndexOf(close), 1);
  };
};

/** Tells whether there was one. */
export const closeTopLayer = (): boolean => {
  const close = layers.at(-1);
  close?.();
  return close !== undefined;
};
