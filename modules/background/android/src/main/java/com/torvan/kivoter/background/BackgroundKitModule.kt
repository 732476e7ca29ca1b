package com.torvan.kivoter.background

import androidx.core.content.ContextCompat
import expo.modules.kotlin.exception.Exceptions
import expo.modules.kotlin.functions.Queues
import expo.modules.kotlin.modules.Module
import expo.modules.kotlin.modules.ModuleDefinition

class BackgroundKitModule : Module() {
  override fun definition() = ModuleDefinition {
    Name("BackgroundKit")

    /** A service that runs already takes the new text, and the right to positions. */
    AsyncFunction("start") { title: String, text: String, isLocated: Boolean ->
      val context = appContext.reactContext ?: throw Exceptions.ReactContextLost()
      ContextCompat.startForegroundService(context, TaskService.command(context, title, text, isLocated))
      Unit
    }
    AsyncFunction("stop") { TaskService.current?.end() }.runOnQueue(Queues.MAIN)
  }
}
