import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {BlockHeader} from '@lmco/dsgn-sstm/views';
import type {ReactNode} from 'react';
import {View} from 'react-native';

type Props = {
  readonly title: string;
  readonly onShowAll?: (() => void) | undefined;
  readonly testID?: string;
  readonly children: ReactNode;
};

/** A shelf with its header. The content sets its own side margins. */
export const ShelfFrame = ({title, onShowAll, testID, children}: Props) => {
  const {styles} = useStyles(stylesheet);
  return (
    <View style={styles.shelf} testID={testID}>
      <BlockHeader
        isShelf
        title={title}
        onMorePress={onShowAll}
        style={styles.header}
        testID={testID && `${testID}-Header`}
      />
      {children}
    </View>
  );
};

const stylesheet = createStyleSheet(({paddings}) => ({
  shelf: {paddingVertical: paddings.x8},
  header: {paddingHorizontal: paddings.x8},
}));
