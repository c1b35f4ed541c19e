import type {HostInstance} from 'react-native';

/** A place in the window, or in another view. */
export interface Box {
  x: number;
  y: number;
  width: number;
  height: number;
}

type Measurable = Pick<HostInstance, 'getBoundingClientRect' | 'firstElementChild'>;

/** The box of what a view holds: the view itself may be as wide as the screen. */
export const getBox = (view: Measurable): Box => (view.firstElementChild ?? view).getBoundingClientRect();

/** The same, counted from the corner of a layer over the screens. */
export const getBoxWithin = (view: Measurable, layer: Measurable) => {
  const {x, y, width, height} = getBox(view);
  const frame = layer.getBoundingClientRect();
  return {
    box: {x: x - frame.x, y: y - frame.y, width, height},
    frame: {x: frame.x, y: frame.y, width: frame.width, height: frame.height},
  };
};
