import {stateProvider} from '@lmco/core-runtime';
import {useComputed} from '@lmco/core-runtime/views';
import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {Header, KeyboardAvoider} from '@lmco/dsgn-sstm/views';
import {getCompany} from '@lmco/smodule-b2b-core';
import type {PropsWithChildren} from 'react';

const useCompanyName = (id: number | undefined): string | undefined =>
  useComputed(() => (id === undefined ? undefined : getCompany(stateProvider, id)?.name), [id]);

type ContainerProps = PropsWithChildren<{
  readonly title: string;
  /** The company that the documents belong to. Its name is the subtitle. */
  readonly companyId: number | undefined;
  readonly closeLabel: string;
  /** Background: grey behind a list of cards, white behind a form. */
  readonly ground?: 'white' | 'grey';
  readonly testID: string;
  readonly onClosePress: () => void;
}>;

/** A screen with documents of a company. */
export const DocumentsScreen = ({
  title,
  companyId,
  closeLabel,
  ground = 'white',
  testID,
  onClosePress,
  children,
}: ContainerProps) => {
  const {styles} = useStyles(stylesheet, {ground});
  const companyName = useCompanyName(companyId);
  return (
    <KeyboardAvoider style={styles.screen} testID={testID}>
      <Header
        title={title}
        subtitle={companyName}
        useTopInset
        onClose={onClosePress}
        leaveLabel={closeLabel}
        prefixTestID={testID}
      />
      {children}
    </KeyboardAvoider>
  );
};

const stylesheet = createStyleSheet(({colors}) => ({
  screen: {
    flex: 1,
    variants: {
      ground: {
        white: {backgroundColor: colors.surface.surfacePrimary},
        grey: {backgroundColor: colors.background.backgroundPrimary},
      },
    },
  },
}));
