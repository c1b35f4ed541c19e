import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {BaseBottomModal as Sheet, Typography, useBottomModal} from '@lmco/dsgn-sstm/views';
import type {Ref} from 'react';
import {useImperativeHandle, useState} from 'react';
import {View} from 'react-native';
import {Header} from './parts';

type Information = {readonly title: string; readonly text: string};

export type InformationSheet = {open(information: Information): void; close(): void};

const NO_INFORMATION: Information = {title: '', text: ''};

/** Bottom sheet that explains a part of the terms. */
export const BaseBottomModal = ({ref}: {readonly ref: Ref<InformationSheet>}) => {
  const {styles} = useStyles(stylesheet);
  const sheet = useBottomModal();
  const [{title, text}, setInformation] = useState(NO_INFORMATION);
  useImperativeHandle(
    ref,
    () => ({
      open: information => {
        setInformation(information);
        sheet.open();
      },
      close: () => {
        setInformation(NO_INFORMATION);
        sheet.close();
      },
    }),
    [sheet],
  );
  return (
    <Sheet ref={sheet.ref} containerStyle={styles.sheet} testID="TermsInformation">
      <Header title={title} onClosePress={sheet.close} />
      <View style={styles.text}>
        <Typography.BodyM>{text}</Typography.BodyM>
      </View>
    </Sheet>
  );
};

const stylesheet = createStyleSheet(({paddings}) => ({
  sheet: {paddingTop: paddings.x4},
  text: {paddingHorizontal: paddings.x8},
}));
