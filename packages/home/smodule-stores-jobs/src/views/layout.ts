import {EPaddings} from '@lmco/dsgn-sstm';
import {Dimensions} from 'react-native';

export const JOB_HEIGHT = 100;
export const CONT_HEIGHT = 80;
const WIDE_SCREEN = 430;
export const getBackgroundHeight = (screenWidth: number): number => (screenWidth >= WIDE_SCREEN ? 64 : 56);
export const BG_HEIGHT = getBackgroundHeight(Dimensions.get('window').width);
export const JOB_GAP = EPaddings.x4;
export const JOB_CONTAINER_PADDING = EPaddings.x4;
