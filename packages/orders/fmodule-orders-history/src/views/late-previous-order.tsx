import {lateComponent} from '@lmco/core-runtime/views';
import {useState} from 'react';
import {findPreviousOrderView, loadPreviousOrderView} from '../previous-order-ahead';
import type {PreviousOrderProps} from './previous-order';

const Late = lateComponent(loadPreviousOrderView);

/** The previous order, which the customer can repeat. */
export const PreviousOrder = (props: PreviousOrderProps) => {
  const [Known] = useState(findPreviousOrderView);
  return Known ? <Known {...props} /> : <Late {...props} isCodeLate />;
};
