/** Whether the system always reports that the customer has chosen no photo. */
export const IS_CANCELLED_PICKING_REPORTED = true;
