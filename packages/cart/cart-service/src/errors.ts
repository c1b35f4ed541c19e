import {HttpErrorImpl} from '@lmco/smodule-http';

/** Base class of cart errors. `cause` holds the reason. */
export class CartError extends Error {
  constructor(reason?: unknown) {
    super(reason instanceof Error ? reason.message : typeof reason === 'string' ? reason : undefined, {
      cause: reason,
    });
  }
}

/** Returns an error class with a fixed name for error reports, because the build shortens class names. */
const named = (name: string) =>
  class extends CartError {
    override readonly name = name;
  };

/** There is no cart yet. */
export class NoCartError extends named('NoCartError') {}
/** The server doesn't know the cart. */
export class WrongCartError extends named('WrongCartError') {}
export class ServerError extends named('ServerError') {}
export class FetchCartError extends named('FetchCartError') {}
export class FetchClusterError extends named('FetchClusterError') {}
export class CartCreationError extends named('CartCreationError') {}
export class AddressChangeError extends named('AddressChangeError') {}
export class StoreChangeError extends named('StoreChangeError') {}
export class MergeCartError extends named('MergeCartError') {}
export class ClusterDeletionError extends named('ClusterDeletionError') {}
export class ChangeCutleryError extends named('ChangeCutleryError') {}
export class GoToCheckoutError extends named('GoToCheckoutError') {}
export class ItemsProcessingError extends named('ItemsProcessingError') {}
/**
 * The customer has declined the move because of what it would cost. Nothing has changed, and nothing is
 * wrong.
 */
export class MoveDeclinedError extends named('MoveDeclinedError') {}
/** The customer signed in or out during the request, so the response is for another customer's cart. */
export class FormerCustomerError extends named('FormerCustomerError') {}

export const isHttpError = (error: unknown): error is HttpErrorImpl => error instanceof HttpErrorImpl;

const hasStatus = (error: unknown, status: number): boolean => isHttpError(error) && error.status === status;

export const is400HttpError = (error: unknown): boolean => hasStatus(error, 400);
export const is404HttpError = (error: unknown): boolean => hasStatus(error, 404);
export const is429HttpError = (error: unknown): boolean => hasStatus(error, 429);
export const is5xxHttpError = (error: unknown): boolean =>
  isHttpError(error) && error.status >= 500 && error.status <= 599;

export const isServerBusy = (error: unknown): boolean => is429HttpError(error) || is5xxHttpError(error);
