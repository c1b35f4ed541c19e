import {getTools} from '../tools-slot';

/** Stands above the screens. Customers have nothing there. */
export const DeveloperTools = () => {
  const Overlay = getTools()?.Overlay;
  return Overlay ? <Overlay /> : null;
};
