package com.torvan.kivoter.system

import android.content.Intent
import android.net.Uri
import expo.modules.kotlin.modules.Module
import expo.modules.kotlin.modules.ModuleDefinition

class SystemKitModule : Module() {
  override fun definition() = ModuleDefinition {
    Name("SystemKit")

    /** The framework's own way leads to whichever app claims the link. */
    AsyncFunction("openIn") { app: String, link: String ->
      val intent = Intent(Intent.ACTION_VIEW, Uri.parse(link).normalizeScheme()).setPackage(app)
      appContext.throwingActivity.startActivity(intent.addFlags(Intent.FLAG_ACTIVITY_NEW_TASK))
    }
  }
}
