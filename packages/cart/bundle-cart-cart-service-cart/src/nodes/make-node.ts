import {isEqual} from '@lmco/core-utils';
import type {DescribedType, NodeData, NodeOf, NodesState} from './node';

type Made<Type extends DescribedType> = {
  readonly uniqId: string;
  readonly type: Type;
  readonly size: number;
  readonly letters?: number;
  readonly data: NodeData[Type];
  readonly texts?: NodeOf<Type>['texts'];
};

/**
 * Returns a row of the list. As long as its content is the same, this is the previous object, so that it
 * doesn't re-render.
 */
export const getOrCreateNode = <Type extends DescribedType>(
  {data: {nodesMap}}: NodesState,
  {uniqId, type, size, letters, data, texts}: Made<Type>,
): NodeOf<Type> => {
  const known = nodesMap?.get(uniqId);
  const isSame =
    known?.type === type &&
    known.size === size &&
    known.letters === letters &&
    isEqual(known.data, data) &&
    isEqual(known.texts, texts);
  if (isSame) return known as NodeOf<Type>;
  return {uniqId, type, size, letters, data, texts, corners: 'none', length: size} as NodeOf<Type>;
};
