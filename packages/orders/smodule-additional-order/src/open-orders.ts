type Check = () => boolean;

let check: Check = () => false;

/**
 * Registers how to find out whether an order still takes products. The order cards know that, but their
 * package depends on this one.
 */
export const regOpenOrdersCheck = (given: Check): void => {
  check = given;
};

export const hasOpenOrder = (): boolean => check();
