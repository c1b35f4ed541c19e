import CoreSpotlight
import ExpoModulesCore

/// Hears from the system which of the app's places was opened in the search.
public final class SearchIndexSubscriber: ExpoAppDelegateSubscriber {
  public func application(
    _ application: UIApplication,
    continue userActivity: NSUserActivity,
    restorationHandler: @escaping ([UIUserActivityRestoring]?) -> Void
  ) -> Bool {
    // The system waits until every subscriber has answered.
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
