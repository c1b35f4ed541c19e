import type {ENodeTypes, NodeOf} from '../nodes/node';
import type {CartControls} from './controls';
import type {ExtraData} from './extra-data';

/** The props of a row's component. The node stays the same object as long as its content is the same. */
export type RowProps<Type extends ENodeTypes = ENodeTypes> = {
  readonly node: NodeOf<Type>;
  readonly controls: CartControls;
  /** Shared by the whole list. */
  readonly extraData?: ExtraData | undefined;
  readonly testID?: string | undefined;
};
