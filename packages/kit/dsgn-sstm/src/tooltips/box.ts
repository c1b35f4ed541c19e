import type {HostInstance} from 'react-native';

/** A rectangle in the window or within another view. */
export interface Box {
  x: number;
  y: number;
  width: number;
  height: number;
}

type Measurable = Pick<HostInstance, 'getBoundingClientRect' | 'firstElementChild'>;

/** Returns the rectangle of a view's content, because the view itself can be as wide as the screen. */
export const getBox = (view: Measurable): Box => (view.firstElementChild ?? view).getBoundingClientRect();

/** The same, relative to the corner of a layer above the screens. */
export const getBoxWithin = (view: Measurable, layer: Measurable) => {
  const {x, y, width, height} = getBox(view);
  const frame = layer.getBoundingClientRect();
  return {
    box: {x: x - frame.x, y: y - frame.y, width, height},
    frame: {x: frame.x, y: frame.y, width: frame.width, height: frame.height},
  };
};
