/** The people who work on a shipment. */
export const EShippingTeamMemberType = {SHOPPER: 'shopper', DRIVER: 'driver'} as const;
export type EShippingTeamMemberType = (typeof EShippingTeamMemberType)[keyof typeof EShippingTeamMemberType];
