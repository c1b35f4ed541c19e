import {NumberFormatter} from './src/numbers';

const format = (value: number): string => NumberFormatter.format(value);

export const useNumberFormatter = () => format;
