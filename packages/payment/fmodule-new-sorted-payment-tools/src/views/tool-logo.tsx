import {Illustration, usePicture} from '@lmco/dsgn-sstm/views';
import {memo} from 'react';
import {View} from 'react-native';
import {DEFAULT_LOGO_HEIGHT, DEFAULT_LOGO_WIDTH} from './measures';

type ToolLogoProps = {
  readonly uri: string | null | undefined;
  readonly width?: number;
  readonly height?: number;
};

/** The logo of a payment tool. Without a logo, its place stays empty. */
export const ToolLogo = memo<ToolLogoProps>(
  ({uri, width = DEFAULT_LOGO_WIDTH, height = DEFAULT_LOGO_HEIGHT}) => {
    const source = usePicture(uri);
    return source ? (
      <Illustration source={source} width={width} height={height} preserveAspectRatio />
    ) : (
      <View style={{width, height}} />
    );
  },
);
