import type {Faces} from './faces.types';

/** Used until the web font has loaded. It is scaled to the same widths, so the layout doesn't shift. */
const fallback = '"OVSansTorven Fallback", system-ui, -apple-system, Roboto, "Segoe UI", sans-serif';

export const faces: Faces = {
  regular: {fontFamily: `OVSansTorven-Regular, ${fallback}`},
  semibold: {fontFamily: `OVSansTorven-SemiBold, ${fallback}`, fontWeight: '600'},
};
