import type {Device} from '../device';
import {isField, type Node} from '../views/nodes';
import type {Surface} from '../views/surface';
import type {Finger} from './finger';

/**
 * Reports controls that a finger can press, but a screen reader can't. Controls that are only for touches must say so
 * with `accessible={false}`.
 */
export const createReaderCheck = (
  {isAndroid, reportProblem}: Device,
  {findPlaced}: Surface,
  {controlOf, describe}: Finger,
) => {
  const findObstacle = (control: Node, target: Node): string | undefined => {
    const parents = findPlaced(control.tag)?.parents ?? [];
    const text =
      control.view === 'RCTVirtualText' ? parents.findLast(({view}) => view === 'RCTText') : undefined;
    if (isAndroid)
      return text && target.tag !== control.tag
        ? 'Android presses only the innermost text of a link'
        : undefined;
    // iOS joins the neighbouring parts of a text that have the same role.
    if (text?.props.onStartShouldSetResponder) return 'the whole text around it is a link';
    const group = parents.findLast(({view, props}) => props.accessible && view !== 'RCTText');
    return group && `iOS reads ${describe(group)} as a single element`;
  };
  return (target: Node) => {
    const control = controlOf(target);
    if (!control || (control.props.accessible === false && !isField(control))) return;
    // The app hides it from screen readers, because a control around it does the same.
    if (findPlaced(control.tag)?.parents.some(({props}) => props.accessibilityElementsHidden)) return;
    const obstacle = findObstacle(control, target);
    if (obstacle) reportProblem(`A screen reader can't press ${describe(control)}, because ${obstacle}`);
  };
};
