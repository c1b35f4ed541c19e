import {lateComponent} from '@lmco/core-runtime/views';
import {useState} from 'react';
import {findPreviousOrderView, loadPreviousOrderView} from '../preloaded-previous-order';
import type {PreviousOrderProps} from './previous-order';

const LatePreviousOrder = lateComponent(loadPreviousOrderView);

/** The previous order, which the customer can repeat. */
export const PreviousOrder = (props: PreviousOrderProps) => {
  const [Known] = useState(findPreviousOrderView);
  return Known ? <Known {...props} /> : <LatePreviousOrder {...props} isCodeLate />;
};
