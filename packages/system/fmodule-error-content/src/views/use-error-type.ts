import {useMemo} from 'react';
import type {ErrorType, ShownError} from '../errors';
import {getErrorType} from '../errors';

export const useErrorType = (error: ShownError | null | undefined): ErrorType =>
  useMemo(() => getErrorType(error ?? null), [error]);
