import {encode, given} from './entry';

export type AddressParams = {
  readonly city?: string | null;
  readonly street?: string | null;
  readonly building?: string | null;
  readonly lat?: number | null;
  readonly lon?: number | null;
  readonly apartment?: string | null;
  readonly floor?: string | null;
  readonly doorPhone?: string | null;
  readonly comments?: string | null;
};

export const stringifyAddressParams = (address: AddressParams): string => {
  const field = (name: keyof AddressParams) => `address_params[${name}]`;
  const required = (['city', 'street', 'building', 'lat', 'lon'] as const).map(
    name => `${field(name)}=${encode(address[name] ?? '')}`,
  );
  const rest = (['apartment', 'floor', 'doorPhone', 'comments'] as const).map(name =>
    given(field(name), address[name]),
  );
  return required.join('&') + rest.join('');
};
