import {getTools} from '../tools-slot';

/** Shown above the screens. Renders nothing for customers. */
export const DeveloperTools = () => {
  const Overlay = getTools()?.Overlay;
  return Overlay ? <Overlay /> : null;
};
