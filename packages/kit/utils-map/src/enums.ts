export enum EDGisMarker {
  RETAILER = 'retailer',
  MARKER = 'marker',
  STORE = 'store',
  HOME = 'home',
  COURIER = 'courier',
  PICKUP = 'pickup',
  PARCEL = 'parcel',
  COURIER_RTE = 'courierRte',
  COURIER_INACTIVE_RTE = 'courierInactiveRte',
  RESTAURANT = 'restaurant',
  COURIER_INACTIVE = 'courierInactive',
}

/** The method names of a map's handle. */
export enum EDGisNativeMethods {
  MOVE_TO_USER = 'moveToUser',
  MOVE_TO_POINT = 'moveToPoint',
  MOVE_TO_POINTS = 'moveToPoints',
  FIND_USER = 'findUser',
  ADD_USER_LOCATION_LAYER = 'addUserLocationLayer',
  MOVE_TO_POINT_WITH_SCALE = 'moveToPointWithScale',
  ZOOM_IN = 'zoomIn',
  ZOOM_OUT = 'zoomOut',
}

/** Whether the customer or the app moved the map. */
export enum EDGisEventSource {
  USER = 1,
  APP = 2,
}
