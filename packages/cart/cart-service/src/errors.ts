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
const makeErrorClass = (name: string) =>
  class extends CartError {
    override readonly name = name;
  };

/** There is no cart yet. */
export class NoCartError extends makeErrorClass('NoCartError') {}
/** The server doesn't know the cart. */
export class WrongCartError extends makeErrorClass('WrongCartError') {}
export class ServerError extends makeErrorClass('ServerError') {}
export class FetchCartError extends makeErrorClass('FetchCartError') {}
export class FetchClusterError extends makeErrorClass('FetchClusterError') {}
export class CartCreationError extends makeErrorClass('CartCreationError') {}
export class AddressChangeError extends makeErrorClass('AddressChangeError') {}
export class StoreChangeError extends makeErrorClass('StoreChangeError') {}
export class MergeCartError extends makeErrorClass('MergeCartError') {}
export class ClusterDeletionError extends makeErrorClass('ClusterDeletionError') {}
export class ChangeCutleryError extends makeErrorClass('ChangeCutleryError') {}
export class GoToCheckoutError extends makeErrorClass('GoToCheckoutError') {}
export class ItemsProcessingError extends makeErrorClass('ItemsProcessingError') {}
/**
 * The customer has declined the move because of what it would cost. Nothing has changed, and nothing is
 * wrong.
 */
export class MoveDeclinedError extends makeErrorClass('MoveDeclinedError') {}
/** The customer signed in or out during the request, so the response is for another customer's cart. */
export class FormerCustomerError extends makeErrorClass('FormerCustomerError') {}

export const isHttpError = (error: unknown): error is HttpErrorImpl => error instanceof HttpErrorImpl;

const hasStatus = (error: unknown, status: number): boolean => isHttpError(error) && error.status === status;

export const is400HttpError = (error: unknown): boolean => hasStatus(error, 400);
export const is404HttpError = (error: unknown): boolean => hasStatus(error, 404);
export const is429HttpError = (error: unknown): boolean => hasStatus(error, 429);
export const is5xxHttpError = (error: unknown): boolean =>
  isHttpError(error) && error.status >= 500 && error.status <= 599;

export const isServerBusy = (error: unknown): boolean => is429HttpError(error) || is5xxHttpError(error);
