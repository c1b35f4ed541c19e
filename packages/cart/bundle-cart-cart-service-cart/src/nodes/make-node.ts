import {isEqual} from '@lmco/core-utils';
import type {DescribedType, NodeData, NodeOf, NodesState} from './node';

type NodeContent<Type extends DescribedType> = {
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
  {uniqId, type, size, letters, data, texts}: NodeContent<Type>,
): NodeOf<Type> => {
  const previousNode = nodesMap?.get(uniqId);
  const isSame =
    previousNode?.type === type &&
    previousNode.size === size &&
    previousNode.letters === letters &&
    isEqual(previousNode.data, data) &&
    isEqual(previousNode.texts, texts);
  if (isSame) return previousNode as NodeOf<Type>;
  return {uniqId, type, size, letters, data, texts, corners: 'none', length: size} as NodeOf<Type>;
};
