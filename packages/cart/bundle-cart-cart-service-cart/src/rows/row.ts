import type {ENodeTypes, NodeOf} from '../nodes/node';
import type {CartControls} from './controls';
import type {ExtraData} from './extra-data';

/** What the view of a row gets. Its node stays the same record as long as it shows the same. */
export type RowProps<Type extends ENodeTypes = ENodeTypes> = {
  readonly node: NodeOf<Type>;
  readonly controls: CartControls;
  /** Of the whole list. */
  readonly extraData?: ExtraData | undefined;
  readonly testID?: string | undefined;
};
