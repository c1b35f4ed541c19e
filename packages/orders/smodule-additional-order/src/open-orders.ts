type Check = () => boolean;

let check: Check = () => false;

/** The cards of orders know which of them still take goods, and they need this package themselves. */
export const regOpenOrdersCheck = (given: Check): void => {
  check = given;
};

export const hasOpenOrder = (): boolean => check();
