import CoreSpotlight
import ExpoModulesCore
import UniformTypeIdentifiers

struct SearchItem: Record {
  @Field var id: String = ""
  @Field var title: String = ""
  @Field var domainIdentifier: String = ""
  @Field var keywords: [String]?

  var searchable: CSSearchableItem {
    let attributes = CSSearchableItemAttributeSet(contentType: .text)
    attributes.title = title
    attributes.keywords = keywords
    return CSSearchableItem(
      uniqueIdentifier: id,
      domainIdentifier: domainIdentifier,
      attributeSet: attributes
    )
  }
}

/// Adds pages of the app to the phone's search.
public final class SearchIndex: Module {
  public func definition() -> ModuleDefinition {
    Name("SearchIndex")

    Events("openItem")

    OnStartObserving {
      OpenedItems.shared.listen { [weak self] id in
        self?.sendEvent("openItem", ["id": id])
      }
    }

    OnStopObserving {
      OpenedItems.shared.listen(nil)
    }

    // An update restarts the app's code, which must not open the item again.
    OnDestroy {
      OpenedItems.shared.clearLaunchItem()
    }

    Function("getLaunchItem") { () -> String? in
      return OpenedItems.shared.launchItem
    }

    AsyncFunction("register") { (items: [SearchItem], promise: Promise) in
      CSSearchableIndex.default().indexSearchableItems(items.map { $0.searchable }) { error in
        settle(promise, error)
      }
    }

    AsyncFunction("unregister") { (ids: [String], promise: Promise) in
      CSSearchableIndex.default().deleteSearchableItems(withIdentifiers: ids) { error in
        settle(promise, error)
      }
    }
  }
}

private func settle(_ promise: Promise, _ error: Error?) {
  if let error {
    promise.reject(error)
  } else {
    promise.resolve()
  }
}
