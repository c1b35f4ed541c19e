import type {GeoRect, Id, PathEntry, Point} from './entry';
import {at, encode, query, typedQuery} from './entry';

/**
 * With a device id, tells whether its customer has confirmed their age. Without one, saves a confirmation.
 */
export const ageConfirmations = (deviceId?: string): PathEntry =>
  deviceId === undefined ? at`age-confirmations` : query(at`age-confirmations`, {deviceId});

export const isCodePushEnabledFlag = ({
  version,
  matchPlatform,
}: {
  readonly version: string;
  readonly matchPlatform: string;
}) =>
  at`ab/v1/multiple_features_split?labels=is_codepush_enabled&version=${{version}}&matchPlatform=${{matchPlatform}}`;

export const notification = {
  history: (args: {
    readonly typeNotification: string;
    readonly limit: number;
    readonly lastNotificationId?: string;
  }) => query(at`notifications`, args),
};

// Business accounts.

export const b2b = {
  Requisites: () => at`b2b/requisites`,
  SendInvoiceByEmail: (companyId: Id) => at`b2b/companies/${{companyId}}/invoices`,
  LegalEntity: (company: Id) => query(at`b2b/legal_entity`, {query: company}),
  CompanyDocuments: () => at`b2b/documents`,
  CompanyBalance: (companyId: Id) => at`b2b/companies/${{companyId}}/balance`,
  OrderCompany: (orderNumber: string, companyId: Id | null, sync: boolean) =>
    query(at`orders/${{orderNumber}}/company`, {companyId, sync}),
  document: {
    Settings: (companyId: Id) => at`b2b/companies/${{companyId}}/documents/settings`,
    /** Orders a new document, and lists the ordered ones. */
    Requests: (companyId: Id) => at`b2b/companies/${{companyId}}/document_requests`,
    OfOrder: (orderNumber: string) => at`b2b/orders/${{orderNumber}}/documents`,
  },
  edm: {
    CompanySubdivision: (inn: string) => query(at`b2b/edm/subdivisions`, {inn}),
    Operators: () => at`b2b/edm/operators`,
    Connections: () => at`b2b/edm/connections`,
    /** Branches for which electronic document exchange was requested, with the status of each request. */
    Statuses: (companyId: Id) => at`b2b/companies/${{companyId}}/edm`,
  },
  companiesMicroservice: {
    AssignRepresentative: (companyId: Id, id: Id) => at`b2b/companies/${{companyId}}/representatives/${{id}}`,
    Representatives: (companyId: Id) => at`b2b/companies/${{companyId}}/representatives`,
  },
};
export const B2BB2CUserState = () => at`b2b/user_state`;
export const B2BRepeatCertificateSms = (shipmentNumber: string) =>
  at`b2b/shipments/${{shipmentNumber}}/certificate_sms`;

// Parcel delivery.

const corner = ({lat, lon}: Point) => [lat, lon];

export const daas = {
  claimInfo: (claimId: Id) => at`daas/claims/${{claimId}}`,
  path: (from: Point, to: Point) => query(at`daas/path`, {from: corner(from), to: corner(to)}),
  /** Time slots in which a courier can come. */
  slots: (from: Point, to: Point) => query(at`daas/slots`, {from: corner(from), to: corner(to)}),
  zone: ({lat, lon}: Point) => query(at`daas/zone`, {lat, lon}),
  services: (lat: number, lon: number) => query(at`daas/services`, {lat, lon}),
  paymentTools: () => at`daas/payment_tools`,
};

// The external map service.

const lonLat = ({lat, lon}: Point) => `${lon},${lat}`;

const byPoint =
  (radius: number, isNearby: boolean, fields: string) =>
  ({apiKey: key, point: {lon, lat}}: {readonly apiKey: string; readonly point: Point}) =>
    typedQuery(at`items/geocode`, {
      key,
      type: 'building',
      lon,
      lat,
      radius,
      search_nearby: isNearby,
      fields,
    });

const ADDRESS_FIELDS = 'items.full_address_name,items.address,items.adm_div,items.point';

export const geocode = {
  suggests: (args: {
    readonly apiKey: string;
    readonly query: string;
    readonly location?: Point | null;
    readonly viewpoint?: GeoRect | null;
  }): PathEntry => ({
    path:
      `suggests?key=${encode(args.apiKey)}&q=${encode(args.query)}&fields=${ADDRESS_FIELDS}` +
      '&type=building,street,adm_div.city&suggest_type=address' +
      (args.location ? `&location=${lonLat(args.location)}` : '') +
      (args.viewpoint
        ? `&viewpoint1=${lonLat(args.viewpoint.northEastPoint)}&viewpoint2=${lonLat(args.viewpoint.southWestPoint)}`
        : ''),
    template:
      'suggests?key={key|string}&q={q|string}&fields={fields|string}type={type|string}&suggest_type={suggest_type|string}&location={location|string}&viewpoint1={viewpoint1|string}&viewpoint2={viewpoint2|string}',
  }),
  geocode: byPoint(250, true, ADDRESS_FIELDS),
  /** Loads only the administrative division, which tells whether the point is in Saint Petersburg. */
  spb: byPoint(50, false, 'items.adm_div'),
};
