import type {Faces} from './faces.types';

/** Until the face arrives, a browser draws the stand-in, which is scaled to the same widths. */
const fallback = '"OVSansTorven Fallback", system-ui, -apple-system, Roboto, "Segoe UI", sans-serif';

export const faces: Faces = {
  regular: {fontFamily: `OVSansTorven-Regular, ${fallback}`},
  semibold: {fontFamily: `OVSansTorven-SemiBold, ${fallback}`, fontWeight: '600'},
};
