import {createStyleSheet, EIllustrations, useStyles} from '@lmco/dsgn-sstm';
import {ListEmpty} from '@lmco/dsgn-sstm/views';
import {View} from 'react-native';

export type ErrorSheetProps = {
  readonly title: string;
  readonly description: string;
  readonly buttonText: string;
  readonly onRefresh: () => void;
  readonly testID?: string;
};

/** An error with texts of its caller, in a card that rises to the bottom of the screen. */
export const ErrorSheet = ({title, description, buttonText, onRefresh, testID}: ErrorSheetProps) => {
  const {styles} = useStyles(stylesheet);
  return (
    <View style={styles.card}>
      <ListEmpty
        emptyImage={EIllustrations.IllustrationRedesignZeroScreen404}
        title={title}
        description={description}
        buttonText={buttonText}
        onPress={onRefresh}
        prefixTestID={testID}
      />
    </View>
  );
};

const stylesheet = createStyleSheet(({colors, paddings, roundings}) => ({
  card: {
    flex: 1,
    paddingVertical: paddings.x10,
    backgroundColor: colors.surface.surfacePrimary,
    borderTopLeftRadius: roundings.x10,
    borderTopRightRadius: roundings.x10,
  },
}));
