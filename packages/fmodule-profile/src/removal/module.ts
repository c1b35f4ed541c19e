import type {Effects, Env, Signal, Update} from '@lmco/core-runtime';
import {
  createSignal,
  defineModule,
  makeDisposeModuleEffect,
  makeUpdate,
  next,
  none,
  pair,
  stringifyJSON,
} from '@lmco/core-runtime';
import {makeAsyncAlertEffect} from '@lmco/effects-async-alert';
import {publicAuthApi} from '@lmco/smodule-auth';
import {makeGlobalLoaderHideEffect, makeGlobalLoaderShowEffect} from '@lmco/smodule-global-loader';
import type {HttpAnswer} from '@lmco/smodule-http';
import {isNetworkError, publicHttpApi, readAnswer, StatusCode} from '@lmco/smodule-http';
import {handleGoBack, makeNavigateEffect} from '@lmco/smodule-navigation';
import {publicSnackbarApi} from '@lmco/smodule-snackbar';
import {MODULE_ID, REMOVE_PROFILE_CONFIRMATION_SCREEN_ROUTE_NAME} from './ids';
import type {Msg} from './messages';
import {msgs} from './messages';
import {DeletionCodeSchema, findErrorMessage, getErrorFromResponse, paths} from './server';
import {t} from './texts';

export type State = {
  /** Goes to the service with the code; without one the screen isn't open yet. */
  readonly phoneToken?: string;
  readonly codeRequestedAt: number;
  readonly isLoading: boolean;
  /** What is wrong with the entered code. */
  readonly codeError: Signal<string | undefined>;
};

type Failure = Extract<HttpAnswer, {readonly ok: false}>['error'];

const TOO_MANY_REQUESTS = 429;
