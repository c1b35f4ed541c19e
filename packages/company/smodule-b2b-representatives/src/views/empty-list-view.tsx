import {createStyleSheet, EIllustrations, useStyles} from '@lmco/dsgn-sstm';
import {Illustration, Typography} from '@lmco/dsgn-sstm/views';
import {View} from 'react-native';
import {t} from '../texts';

type Props = {readonly type: 'SEARCH' | 'EMPTY'};

/** Shown in place of an empty list. */
export const EmptyListView = ({type}: Props) => {
  const {styles} = useStyles(stylesheet);
  const isSearch = type === 'SEARCH';
  const text = t(isSearch ? 'searchRepresentativeError' : 'emptyRepresentativeError');
  return (
    <View accessible aria-label={text} style={styles.block} testID={`Placeholder_${type}`}>
      <Illustration
        source={
          isSearch
            ? EIllustrations.IllustrationRedesignZeroScreenNotFound
            : EIllustrations.IllustrationRedesignZeroScreen404
        }
        height={PICTURE_SIZE}
        width={PICTURE_SIZE}
        preserveAspectRatio
      />
      <Typography.H3Bold style={styles.text}>{text}</Typography.H3Bold>
    </View>
  );
};

const PICTURE_SIZE = 263;

const stylesheet = createStyleSheet(({components, colors, paddings}) => ({
  block: {...components.aic, paddingVertical: paddings.x8},
  text: {textAlign: 'center', color: colors.text.textPrimary},
}));
