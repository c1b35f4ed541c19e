import {useModel} from '@lmco/core-models/views';
import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {
  ButtonDefault,
  CopyableField,
  InputOutlined,
  LockWhileSaving,
  Typography,
} from '@lmco/dsgn-sstm/views';
import {useState} from 'react';
import {View} from 'react-native';
import {maskToken} from '../../masked';
import {t} from '../../tool-texts';
import {hasNoToken, isLoadingState, isRealToken, setFakeToken, updateFakeToken} from '../model';
import {createFakeAuthModel} from '../module';

export const ChangeAuthTokenContent = () => {
  const {styles} = useStyles(stylesheet);
  const {state, dispatch} = useModel(createFakeAuthModel);
  const [candidate, setCandidate] = useState('');
  const [dataBefore, setDataBefore] = useState<typeof state.data>();
  // The data changes only if the server has accepted the token.
  const isRefused = !isLoadingState(state) && dataBefore === state.data;
  const token = candidate.trim();
  const mark = t(isRealToken(state) ? 'changeAuthToken.real' : 'changeAuthToken.fake');
  return (
    <View style={styles.content}>
      <Typography.BodyM style={styles.description}>{t('changeAuthToken.description')}</Typography.BodyM>
      <CopyableField
        title={t('changeAuthToken.token')}
        optionalText={
          hasNoToken(state) ? t('changeAuthToken.none') : `${mark}, ${maskToken(state.data.token ?? '')}`
        }
      />
      <LockWhileSaving isSaving={isLoadingState(state)}>
        <InputOutlined
          label={t('changeAuthToken.newToken')}
          value={candidate}
          onChangeText={text => {
            setCandidate(text);
            setDataBefore(undefined);
          }}
          isError={isRefused}
          helperText={isRefused ? t('changeAuthToken.refused') : undefined}
          secureTextEntry
          autoComplete="off"
          autoCorrect={false}
          autoCapitalize="none"
        />
      </LockWhileSaving>
      <ButtonDefault
        size="xl"
        title={t('changeAuthToken.set')}
        isDisabled={token === ''}
        isLoading={isLoadingState(state)}
        onPress={() => {
          setDataBefore(state.data);
          dispatch(setFakeToken(token));
        }}
      />
      {isRealToken(state) ? null : (
        <ButtonDefault
          size="xl"
          buttonStyle="secondary"
          title={t('changeAuthToken.reset')}
          onPress={() => dispatch(updateFakeToken(null))}
        />
      )}
    </View>
  );
};

const stylesheet = createStyleSheet(({colors, paddings}) => ({
  content: {gap: paddings.x6},
  description: {color: colors.text.textSecondary},
}));
