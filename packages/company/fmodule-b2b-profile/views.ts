import type {ScreenProps} from '@lmco/smodule-navigation/views';
import type {ReactNode} from 'react';

type Props = ScreenProps & {readonly isBackButtonVisible: boolean};

// Awaits its feature: fmodule-b2b-profile itself. Until then no company can be selected, and nobody sees this screen.
export const B2bProfileScreen = (_props: Props): ReactNode => null;
