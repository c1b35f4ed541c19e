import CoreSpotlight
import ExpoModulesCore

/// Receives the search result that the customer has opened.
public final class SearchIndexSubscriber: ExpoAppDelegateSubscriber {
  public func application(
    _ application: UIApplication,
    continue userActivity: NSUserActivity,
    restorationHandler: @escaping ([UIUserActivityRestoring]?) -> Void
  ) -> Bool {
    // iOS waits until every subscriber has called this handler.
    defer { restorationHandler(nil) }
    guard
      userActivity.activityType == CSSearchableItemActionType,
      let id = userActivity.userInfo?[CSSearchableItemActivityIdentifier] as? String
    else {
      return false
    }
    OpenedItems.shared.open(id)
    return true
  }
}
