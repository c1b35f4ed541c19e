import type {Faces} from './faces.types';

/** Both faces are packed into the app, so they are there from the first frame. */
export const faces: Faces = {
  regular: {fontFamily: 'OVSansTorven-Regular'},
  semibold: {fontFamily: 'OVSansTorven-SemiBold'},
};
