export type Flags = {readonly orderNumber: string};
