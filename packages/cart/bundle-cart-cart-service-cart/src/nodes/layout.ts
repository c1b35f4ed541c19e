import {delay, noop} from '@lmco/core-utils';
import type {MeasureRequest} from '@lmco/dsgn-sstm';
import {getFontScale, TextMeasure} from '@lmco/dsgn-sstm';
import type {CartNode, Corners, NodesMap} from './node';
import {ENodeTypes, rowsOnBackground} from './node';

const isInWhiteCard = (node: CartNode | undefined): boolean => {
  if (!node) return false;
  return node.type === ENodeTypes.SPACER ? node.data.isSecondaryColor : !rowsOnBackground.has(node.type);
};

const getCorners = (before: CartNode | undefined, node: CartNode, after: CartNode | undefined): Corners => {
  if (!isInWhiteCard(node) || (isInWhiteCard(before) && isInWhiteCard(after))) return 'none';
  if (isInWhiteCard(before)) return 'bottom';
  return isInWhiteCard(after) ? 'top' : 'both';
};

/** Estimates how many lines a text takes, if it can't be measured. */
const estimateLineCount = ({
  text,
  width = 1,
  fontSize = 1,
  numberOfLines = Number.POSITIVE_INFINITY,
}: MeasureRequest) => Math.min(Math.ceil((text.length * fontSize * 0.56) / width), numberOfLines);

/** The longest wait for a measurement. Otherwise a font that doesn't load would block the cart. */
const MEASURE_TIMEOUT_MS = 500;

const countLines = async (texts: readonly MeasureRequest[]): Promise<readonly number[]> => {
  const measured = TextMeasure.measureBatch(texts).catch(noop);
  const layouts = (await Promise.race([measured, delay(MEASURE_TIMEOUT_MS)])) || [];
  return texts.map((text, place) => layouts[place]?.lineCount ?? estimateLineCount(text));
};

/**
 * Sets the height of every row and the corners of its white card, so that the list knows all positions
 * without rendering. A row that already has both stays the same object.
 */
export const layOut = async (nodes: readonly CartNode[]): Promise<readonly CartNode[]> => {
  const texts = nodes.flatMap(node => node.texts ?? []);
  const lines = await countLines(texts);
  const scale = getFontScale();
  let measured = 0;
  return nodes.map((node, index) => {
    const length = (node.texts ?? []).reduce(
      (height, {lineHeight = 0}) => height + lineHeight * scale * (lines[measured++] ?? 0),
      node.size + (node.letters ?? 0) * (scale - 1),
    );
    const corners = getCorners(nodes[index - 1], node, nodes[index + 1]);
    return node.length === length && node.corners === corners ? node : {...node, length, corners};
  });
};

export const toNodesMap = (nodes: readonly CartNode[]): NodesMap =>
  new Map(nodes.map(node => [node.uniqId, node]));
