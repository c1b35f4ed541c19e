export {genericMemo, useMemoizedProps} from './src/memo';
export type {SamplerData} from './src/sampler';
export {sampledNodeCalculation} from './src/sampler';
export type {RectangleEdges} from './src/small';
export {findLastSpaceBefore, isInRange, isRectangleContainRectangle, pick} from './src/small';
export {combineTestID, IS_IOS_AUTOTESTS, testProps} from './src/test-ids';
