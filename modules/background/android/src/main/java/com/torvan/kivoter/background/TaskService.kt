package com.torvan.kivoter.background

import android.app.Notification
import android.app.NotificationChannel
import android.app.NotificationManager
import android.app.PendingIntent
import android.content.Context
import android.content.Intent
import android.content.pm.ServiceInfo
import android.os.Build
import androidx.core.app.NotificationCompat
import com.facebook.react.HeadlessJsTaskService
import com.facebook.react.bridge.Arguments
import com.facebook.react.jstasks.HeadlessJsTaskConfig

/**
 * Keeps the app running, its timers included, while a ride or another task goes on.
 *
 * It never comes back by itself: the system ends the app when the rider takes the permission for positions away, and a
 * service that it then started again would have no right to begin, and would end the app over and over.
 */
class TaskService : HeadlessJsTaskService() {
  private var lastStart = 0
  private var hasTask = false

  override fun onCreate() {
    super.onCreate()
    current = this
  }

  override fun onStartCommand(intent: Intent?, flags: Int, startId: Int): Int {
    lastStart = startId
    try {
      show(intent)
    } catch (_: RuntimeException) {
      // Refused: from the background, or without the permission. What runs already stays as it is.
      if (!hasTask) stopSelf(startId)
      return START_NOT_STICKY
    }
    if (!hasTask) {
      hasTask = true
      startTask(HeadlessJsTaskConfig(TASK, Arguments.createMap(), 0, true))
    }
    return START_NOT_STICKY
  }

  /** The app says when its work is over: this is told of the tasks of others too. */
  override fun onHeadlessJsTaskFinish(taskId: Int) = Unit

  fun end() {
    hasTask = false
    // A start that is on its way already counts more.
    stopSelf(lastStart)
  }

  /** The system lets some work go on for a few hours a day only. */
  override fun onTimeout(startId: Int, fgsType: Int) = stopSelf()

  override fun onDestroy() {
    current = null
    super.onDestroy()
  }

  private fun show(intent: Intent?) {
    val notice = notice(intent?.getStringExtra(TITLE) ?: "", intent?.getStringExtra(TEXT) ?: "")
    if (Build.VERSION.SDK_INT < Build.VERSION_CODES.Q) return startForeground(NOTICE, notice)
    val isLocated = intent?.getBooleanExtra(IS_LOCATED, false) == true
    val type = if (isLocated) ServiceInfo.FOREGROUND_SERVICE_TYPE_LOCATION else ServiceInfo.FOREGROUND_SERVICE_TYPE_DATA_SYNC
    startForeground(NOTICE, notice, type)
  }

  private fun notice(title: String, text: String): Notification {
    if (Build.VERSION.SDK_INT >= Build.VERSION_CODES.O) {
      val channel = NotificationChannel(CHANNEL, title, NotificationManager.IMPORTANCE_LOW)
      getSystemService(NotificationManager::class.java).createNotificationChannel(channel)
    }
    val app = packageManager.getLaunchIntentForPackage(packageName)
    return NotificationCompat.Builder(this, CHANNEL)
      .setContentTitle(title)
      .setContentText(text)
      // The white icon of the messages: a coloured one shows as a plain square, and on some systems ends their status bar.
      .setSmallIcon(resources.getIdentifier("notification_icon", "drawable", packageName))
      .setColor(GREEN)
      .setOngoing(true)
      .setContentIntent(app?.let { PendingIntent.getActivity(this, 0, it, PendingIntent.FLAG_IMMUTABLE) })
      .build()
  }

  companion object {
    private const val TASK = "KivoBackground"
    private const val CHANNEL = "background"
    private const val NOTICE = 92901
    private const val GREEN = 0xFF0CB950.toInt()
    private const val TITLE = "title"
    private const val TEXT = "text"
    private const val IS_LOCATED = "isLocated"

    var current: TaskService? = null
      private set

    fun command(context: Context, title: String, text: String, isLocated: Boolean): Intent =
      Intent(context, TaskService::class.java).putExtra(TITLE, title).putExtra(TEXT, text).putExtra(IS_LOCATED, isLocated)
  }
}
