import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {Typography} from '@lmco/dsgn-sstm/views';
import {View} from 'react-native';

type Props = {readonly title: string; readonly isFirst: boolean};

/** Title of a card with the products of one store, or of all other stores. */
export const SectionHeader = ({title, isFirst}: Props) => {
  const {styles} = useStyles(stylesheet, {isFirst});
  return (
    <View style={styles.top}>
      <Typography.H4Bold role="heading" numberOfLines={2}>
        {title}
      </Typography.H4Bold>
    </View>
  );
};

const stylesheet = createStyleSheet(({colors, paddings, roundings}) => ({
  top: {
    marginTop: paddings.x4,
    paddingTop: paddings.x8,
    paddingBottom: paddings.x3,
    paddingHorizontal: paddings.x8,
    borderTopLeftRadius: roundings.x10,
    borderTopRightRadius: roundings.x10,
    backgroundColor: colors.surface.surfacePrimary,
    variants: {isFirst: {true: {marginTop: 0}}},
  },
}));
