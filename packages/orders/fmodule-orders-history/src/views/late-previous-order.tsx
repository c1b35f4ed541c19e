import {late} from '@lmco/core-runtime/views';
import {useState} from 'react';
import {findPreviousOrderView, loadPreviousOrderView} from '../previous-order-ahead';
import type {PreviousOrderProps} from './previous-order';

const Late = late(loadPreviousOrderView);

/** Leads to ordering the same again. */
export const PreviousOrder = (props: PreviousOrderProps) => {
  const [Known] = useState(findPreviousOrderView);
  return Known ? <Known {...props} /> : <Late {...props} isCodeLate />;
};
